namespace Velmorin.SharedRules;

/// <summary>The lines that enter the board, numbered from 1 without gaps. A game begins with the first of some hundred.</summary>
public sealed class GameBlockSlideLinePredictedConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, BlockSlideLinePredictedConfigData> lines = [];

    public override string SheetName => "GameBlockSlideLines";

    public int MaxId => lines.Keys.Max();

    internal static List<int> ReadCombinations(IConfigDataProvider table, SheetRow row)
    {
        var numbers = row.IntList("combinations", ';');
        if (numbers.Count == 0) LogUtil.LogError(table, $"in id:{row.Int("id")} combinations is null");
        return numbers;
    }

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) =>
        lines = data.ByNumber(row => new BlockSlideLinePredictedConfigData(row.Int("id"), ReadCombinations(this, row)));
}

/// <param name="combinations">For each column: 0 empty, -1 a gift; equal codes side by side make blocks of up to one cell more than the code.</param>
public sealed record BlockSlideLinePredictedConfigData(int Id, List<int> combinations);

/// <summary>What a full row is worth.</summary>
public sealed class GameBlockSlideScoreConfigProvider : IConfigDataProvider
{
    public OrderedDictionary<int, BlockSlideScoreConfigData> score = [];

    public override string SheetName => "GameEventBlockSlide";

    public BlockSlideScoreConfigData? Find(List<int> signature) => score.Values.FirstOrDefault(row => row.combinations.SequenceEqual(signature));

    protected override void FillFromSheetData(IReadOnlyList<SheetRow> data) => score = data.ByNumber(row =>
        new BlockSlideScoreConfigData(row.Int("id"), GameBlockSlideLinePredictedConfigProvider.ReadCombinations(this, row), row.Int("points")));
}

/// <param name="combinations">The widths of the row's blocks, from the left.</param>
public sealed record BlockSlideScoreConfigData(int Id, List<int> combinations, int points);
