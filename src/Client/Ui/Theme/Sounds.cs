namespace Velmorin.Client.Ui;

/// <summary>What the controls sound like.</summary>
public static class Sounds
{
    public const string Click = "UI/Click";
    public const string Tab = "ui_tab";
    public const string Toggle = "ui_toggle";
    public const string Open = "ui_open";
    public const string Close = "ui_close";
    public const string Back = "ui_back";
    public const string Error = "ui_error";

    /// <summary>Plays an effect such as "level_up", for whoever has no <see cref="SoundManager"/> at hand.</summary>
    public static void PlaySound(this Node node, string name) => node.Life.Start(new SfxPlayer(node, name).Play);

    /// <summary>The rarer, the grander.</summary>
    public static string Reward(FellowRarity rarity) => rarity switch
    {
        >= FellowRarity.UR => "reward_ur",
        >= FellowRarity.SSR => "reward_ssr",
        >= FellowRarity.SR => "reward_sr",
        >= FellowRarity.R => "reward_r",
        _ => "reward_n",
    };
}
