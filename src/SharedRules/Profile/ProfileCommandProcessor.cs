namespace Velmorin.SharedRules.Profile;

public sealed class ProfileCommandProcessor(RulesHost rules) : FeatureCommandProcessor(rules)
{
    public override void RegisterCommands(RegisterCommand register)
    {
        base.RegisterCommands(register);
        Register<ChangeNameProfileCommand>();
        Register<ProfileClaimDailyRewardCommand>();
        Register<ProfileAddFellowForRankCommand>();
        Register<LinkEmailProfileCommand>();
        Register<ChangeProfileImageCommand>();
        Register<UpgradeProfileCommand>();
        Register<UpgradeProfileCommand_TEST>();
        Register<MakeProfileCommandCool_TEST>();
    }
}
