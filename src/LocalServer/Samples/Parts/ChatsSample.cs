/*
 * Replays the veteran's direct chats as the commands a reader would cause, one step after another,
 * with Read handling a single chat up to a given number of steps.
 */
namespace Velmorin.LocalServer;

/// <summary>The veteran has written with Tamsin to the end, and with Kofi a little.</summary>
sealed class ChatsSample(SampleLife life) : SamplePart(life)
{
    public override void Today()
    {
        if (!Life.IsVeteran) return;
        Read("chat_tamsin", int.MaxValue);
        Read("chat_kofi", 6);
        Life.Player.Run(new GalleryMarkStoryPartSeenCommand { ChapterId = "ch1", PartNumber = 1 });
    }

    void Read(string directId, int steps)
    {
        foreach (var step in Config<LoveDirectStepsDataProvider>().StepsOf(directId).Take(steps))
        {
            Life.Player.Run(new LoveDirectSetCurrentStepCommand { DirectId = directId, StepId = step.StepId });
            // Tops the balance up to the price before the choice or the unlock below is sent.
            // Steps of other types are only set as current.
            if (step.Price is { } price) Life.Have(price.ResourceType, price.Price);
            if (step.StepType == LoveDirectStepType.player)
                Life.Player.Run(new LoveDirectSetChoiceCommand { DirectId = directId, StepId = step.StepId, Choice = 1 });
            else if (step.StepType == LoveDirectStepType.gallery)
                Life.Player.Run(new LoveDirectUnlockGalleryCommand { DirectId = directId, StepId = step.StepId });
        }
    }
}
