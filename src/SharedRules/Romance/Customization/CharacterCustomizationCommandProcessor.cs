/*
 * Saves a character's look by laying the requested slots and colour over the saved one, then
 * storing the result under the character's id.
 */
namespace Velmorin.SharedRules;

public sealed class CharacterCustomizationCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    protected override void RegisterCommands()
    {
        Register<CharacterCustomizationApplyCommand>(ProcessApplyCommand);
    }

    /// <summary>What can't be worn is left out without a word, and its slot stays as it was.</summary>
    void ProcessApplyCommand(VelmorinGameProfile profile, CharacterCustomizationApplyCommand cmd)
    {
        var wardrobe = new CharacterWardrobe(profile, Rules, cmd.CharacterId);
        // Null slots pass only while the wardrobe doesn't exist; the starting look is then stored
        // without slot changes.
        if (cmd.CharacterId.Length == 0 || (cmd.Slots is null && wardrobe.Exists))
        {
            Refuse($"A look needs a character and slots: {cmd}");
            return;
        }
        var (look, wanted) = (wardrobe.SavedLook(), cmd.Slots ?? new());
        foreach (var (slot, item) in wanted)
        {
            if (wardrobe.Allows(slot, item, wanted)) look.Slots[slot] = item;
        }
        // Without a colour in the command the saved one stays.
        if (cmd.Color is { } color) look.Color = new() { R = color.R.Clamped(), G = color.G.Clamped(), B = color.B.Clamped() };
        profile.CharacterCustomization.Settings[cmd.CharacterId] = look;
    }
}
