/*
 * Aims the chat and gallery commands of the random play at a few known ids, mixed with values that
 * are refused or store nothing. Other commands pass through unchanged.
 */
namespace Velmorin.SharedRules.Tests;

sealed class ChatsInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            case LoveDirectSetCurrentStepCommand reach:
                (reach.DirectId, reach.StepId) = (Chat(), Step());
                break;
            case LoveDirectSetChoiceCommand answer:
                (answer.DirectId, answer.StepId, answer.Choice) = (Chat(), Step(), random.Next(1, 4));
                break;
            case LoveDirectUnlockGalleryCommand picture:
                (picture.DirectId, picture.StepId) = (Chat(), Step());
                break;
            case LoveDirectBuyEnergyCommand energy:
                // Energy is sold in fives only, so about one purchase in three is refused.
                energy.Amount = random.Pick(5ul, 5ul, 7ul);
                break;
            case GalleryMarkDateSeenCommand date:
                // The empty id covers the mark that is accepted but leaves no trace.
                date.GalleryId = random.Pick("gamara2", "grafe2", "");
                break;
            case GalleryMarkStoryPartSeenCommand part:
                (part.ChapterId, part.PartNumber) = (random.Pick("ch1", "ch2", ""), random.Next(4));
                break;
        }

        string Chat() => random.Pick("chat_tamsin", "chat_joren", "chat_osric");

        // Gives 1 to 20; chat_tamsin has no step 20, so steps past the end occur too.
        int Step() => random.Next(1, 21);
    }
}
