namespace Velmorin.SharedRules;

/// <summary>The chances that a recruit event shows. Its draws are a gacha's, and the content check holds the two together.</summary>
public sealed class MicrotransactionEventRecruitConfigProvider : RarityRewardSetsConfigProvider
{
    public const string GachaIdFirst = "recruitEvent1", GachaIdSecond = "recruitEvent2";

    public override string SheetName => "MicrotransactionEventRecruit";

    /// <summary>The gacha that draws for this event.</summary>
    public static string GetGachaId(MicrotransactionEventConfigData row) => row.event_data == "2" ? GachaIdSecond : GachaIdFirst;
}
