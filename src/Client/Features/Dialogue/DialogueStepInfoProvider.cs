namespace Velmorin.Client.Features;

/// <summary>Tells others whether a dialogue plays, and which of its steps.</summary>
public sealed class DialogueStepInfoProvider : IDisposable
{
    public bool IsDialogActive { get; private set; }

    public int CurrentStepIndex { get; private set; }

    /// <summary>One of the two has another value.</summary>
    public event Action? Changed;

    public void SetDialogStarted(int index) => Set(true, index);

    public void SetCurrentStepIndex(int index) => Set(IsDialogActive, index);

    public void SetDialogFinished() => Set(false, CurrentStepIndex);

    public void Dispose() => Changed = null;

    void Set(bool isActive, int index)
    {
        if ((isActive, index) == (IsDialogActive, CurrentStepIndex)) return;
        (IsDialogActive, CurrentStepIndex) = (isActive, index);
        Changed?.Invoke();
    }
}
