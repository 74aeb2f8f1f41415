namespace Velmorin.LocalServer;

/// <summary>Makes the server misbehave, for whoever holds it in a test. No request can reach these.</summary>
public sealed class TestSwitches
{
    string? nextRefusal;
    bool losesNextAnswer;
    bool diesInNextBatch;

    /// <summary>Every connection breaks.</summary>
    public bool Down { get; set; }

    /// <summary>Loads and batches are refused with <see cref="ServerErrors.Maintenance"/>.</summary>
    public bool Maintenance { get; set; }

    /// <summary>How long each request waits, by the server's clock.</summary>
    public TimeSpan Delay { get; set; }

    /// <param name="answer">One of the <see cref="ServerErrors"/>, or any text.</param>
    public void RefuseNextBatch(string answer) => nextRefusal = answer;

    /// <summary>The batch is stored, but the client hears nothing of it.</summary>
    public void LoseNextBatchAnswer() => losesNextAnswer = true;

    /// <summary>The batch runs and is not stored; from then on the server is <see cref="Down"/>.</summary>
    public void DieInNextBatch() => diesInNextBatch = true;

    internal void CheckMaintenance()
    {
        if (Maintenance) throw new Refusal($"{ServerErrors.Maintenance} The server is closed for maintenance.");
    }

    internal void BeforeBatchIsStored()
    {
        if (Interlocked.Exchange(ref nextRefusal, null) is { } answer) throw new Refusal(answer);
        if (!Interlocked.Exchange(ref diesInNextBatch, false)) return;
        Down = true;
        throw new IOException("The server died.");
    }

    internal bool LosesAnswerTo(HttpRequest request) =>
        losesNextAnswer && request.Path.ToString().EndsWith("/" + ServerPaths.Command, StringComparison.Ordinal)
        && Interlocked.Exchange(ref losesNextAnswer, false);
}
