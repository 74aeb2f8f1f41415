using System.Text.Json.Serialization;

namespace Velmorin.SharedRules;

/// <summary>One cell of the match-3 board: a ball, or a special without a colour.</summary>
public sealed class Cell
{
    public Match3.BallColor? Color;
    public Match3.SpecialType Special;

    [JsonIgnore]
    public bool IsEmpty => Color is null && Special == Match3.SpecialType.None;

    public void Clear()
    {
        Color = null;
        Special = Match3.SpecialType.None;
    }
}
