namespace Velmorin.Client.Features;

/// <summary>The people among the big rewards, facing each other, each behind a plate. Its lower edge is the screen's.</summary>
/// <param name="apart">Of the plates' middles.</param>
public sealed class SevenDaysPrizes(GameUi ui, float figureHeight, float apart, float plateBottom) : Node
{
    readonly AddressableSkeletonDataLoader[] skeletonLoader = [new(), new()];
    readonly CharacterViewInfo[] characterInfoContainer = [new(ui), new(ui)];

    /// <summary>False when nobody is to be won.</summary>
    /// <param name="pose">What they do after the greeting.</param>
    public bool Show(IEnumerable<QuestDataWrapper> bigQuests, string pose, Lifetime showing)
    {
        var people = bigQuests.SelectMany(quest => quest.ConfigData.rewards.Select(ui.PersonOf).OfType<Character>().Take(1)
            .Select(person => (Who: person, IsTaken: quest.ServerDataData.IsClaimed))).Take(skeletonLoader.Length).ToList();
        for (var i = 0; i < skeletonLoader.Length; i++)
        {
            var (figure, plate) = (skeletonLoader[i], characterInfoContainer[i]);
            figure.Active = plate.Active = i < people.Count;
            if (!plate.Active) continue;
            var side = i - (people.Count - 1) / 2f;
            // So far apart that their hands reach towards each other without touching.
            figure.Position = figure.Position with { X = side * figureHeight * 0.6f };
            plate.Position = plate.Position with { X = side * apart };
            plate.InitCharacter(people[i].Who, people[i].IsTaken);
            var address = people[i].Who.DefaultAssets.AnimationBig;
            showing.Start(token => Greet(figure, address, pose, side > 0, token));
            showing.OnEnd(figure.Release);
        }
        return people.Count > 0;
    }

    protected override Node Layout() => new Node
    {
        skeletonLoader.Select(figure => new Node { figure.AtBottom(0, figureHeight * 0.7f, figureHeight) }.Fill()),
        new Shape(Shapes.Dusk(Colors.RewardVeil)).FillBottom(figureHeight / 2),
        characterInfoContainer.Select(plate => plate.AtBottom(plateBottom, 330)),
    }.Fill();

    static async Task Greet(AddressableSkeletonDataLoader figure, string address, string pose, bool standsRight, CancellationToken token)
    {
        if (!await figure.LoadWithView(address, standsRight ? "flip" : "", token)) return;
        figure.Parent!.Arrive(new(standsRight ? 160 : -160, 0));
        // Two hands in the air would get in each other's way.
        figure.Target.Play(standsRight ? pose : "wave");
        figure.Target.Queue(pose, loop: true);
    }
}
