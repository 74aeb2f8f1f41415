/*
 * Fills the inherited handler tables from the feature processors and wraps each execution in what
 * a command needs around it. The constructor creates the processors in a fixed order and lets each
 * register through RegisterHandler. ExecuteCommand first sets the rules' clock, then lets the base
 * class find and run the handler, and finally completes the player's pending analytics and rating
 * reports.
 */
namespace Velmorin.SharedRules;

/// <summary>The game's one dispatcher: every command of every feature runs through here, on both sides.</summary>
public sealed class VelmorinGameCommandProcessor : GameCommandProcessor
{
    readonly RulesClock clock;

    /// <summary>
    /// The host is still being built when this runs. Its clock exists already, as a property
    /// initializer sets it, and so do the services assigned earlier in its constructor, but
    /// CommandTypes does not: it is made afterwards from the handlers registered here.
    /// </summary>
    public VelmorinGameCommandProcessor(RulesHost rules)
    {
        clock = rules.Clock;
        foreach (var processor in CreateProcessors(rules)) processor.RegisterCommands(RegisterHandler);
    }

    public override async Task ExecuteCommand(UserProfile profile, ICommandData command, Type? overrideType = null)
    {
        // This has to happen in this async method itself: the time flows into the handler called
        // below and lapses when the method returns. A command that is no CommandDataBase leaves
        // the clock as it was.
        if (command is CommandDataBase { ClientUtcDateTime: var time }) clock.StandAt(time.ToDateTimeISOFormat());
        try
        {
            await base.ExecuteCommand(profile, command, overrideType);
        }
        finally
        {
            // Runs also when the handler threw, since the changes it made until then stay in the
            // profile. The handler's exception goes on to the caller once the reports are awaited.
            if (profile is VelmorinGameProfile player)
            {
                player.FlushResourceAnalytics();
                await player.FinishRatingReports();
            }
        }
    }

    /// <summary>Some register buffs when they are created: their order is part of the rules.</summary>
    static FeatureCommandProcessor[] CreateProcessors(RulesHost rules) =>
    [
        new ProfileCommandProcessor(rules),
        new PurchasesCommandProcessor(rules),
        new VillageCommandProcessor(rules),
        new VillageQuestsCommandProcessor(rules),
        new ActivitiesQuestsCommandProcessor(rules),
        new ActivitiesShopsCommandProcessor(rules),
        new BundlesCommandProcessor(rules),
        new GachaCommandProcessor(rules),
        new RatingRewardsCommandProcessor(rules),
        new RoamingCommandProcessor(rules),
        new SummonCommandProcessor(rules),
        new StageCommandProcessor(rules),
        new ResourcesCommandProcessor(rules),
        new PvPCommandProcessor(rules),
        new BattlePassCommandProcessor(rules),
        new LoginBonusCommandProcessor(rules),
        new CharacterCustomizationCommandProcessor(rules),
        new FellowCommandProcessor(rules),
        new FamilyCommandProcessor(rules),
        new TutorialCommandProcessor(rules),
        new ActivitiesCommandProcessor(rules),
        new ArtifactsCommandProcessor(rules),
        new LoveDirectCommandProcessor(rules),
        new InteractiveSceneCommandProcessor(rules),
        new GalleryCommandProcessor(rules),
        new MonthlyCardCommandProcessor(rules),
        new InboxRewardsCommandProcessor(rules),
        new RankingCommandProcessor(rules),
        new AchievementsCommandProcessor(rules),
        new PlayerAchievementsCommandProcessor(rules),
        new TileMergeCommandProcessor(rules),
        new Match3CommandProcessor(rules),
        new BlockSlideCommandProcessor(rules),
        new MicrotransactionEventBarrelCommandProcessor(rules),
        new MicrotransactionEventSlotsCommandProcessor(rules),
        new MicrotransactionEventPachinkoCommandProcessor(rules),
        new MicrotransactionEventsCommandProcessor(rules),
    ];
}
