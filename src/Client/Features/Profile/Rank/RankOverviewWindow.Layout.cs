/*
 * Lays out the rank browser: the medal with its texts between two arrows, and a row of four limit
 * cards beneath. The other half of the class fills these nodes in ShowRank, and each card decides
 * by itself whether to stand out.
 */
namespace Velmorin.Client.Features;

partial class RankOverviewWindow
{
    /// <summary>
    /// Medal, level and name share this column so that Turn can slide them in as one, while the
    /// arrows and the limit cards stay where they are.
    /// </summary>
    [Unnamed] readonly Column page = new(0, Align.Center);
    readonly RankMedal medal = new(264);
    readonly Label levelText = new(Texts.Strong(26, Colors.LightGold));
    readonly Label rankName = new Label(Texts.Title(48, Colors.Cream).InMiddle()).Shrinking();
    readonly UIButton leftButton = Buttons.Round("caret-left-bold");
    readonly UIButton rightButton = Buttons.Round("caret-right-bold");
    readonly Limit dateLimit = new("item-energy-date", "#date_energy");
    readonly Limit roamingLimit = new("item-energy-walk", "#roaming_energy");
    readonly Limit lessonLimit = new("item-energy-lesson", "#embassy_energy");
    readonly Limit lessonExperience = new("open-book", "#profile_lesson_experience");

    protected override Node Layout()
    {
        page.Add(medal, levelText, rankName.Sized(940, 64));
        return new Dialog("#label_ranks", width: 1120, height: 850, icon: "crown", gap: 24)
        {
            new Showcase(light: 760, lightAt: new(0.5f, 0.36f))
            {
                page.AtCenter().Floating(),
                leftButton.At(36, 154).Floating(),
                rightButton.AtTopRight(36, 154).Floating(),
            }.Growing(),
            new Row(20) { dateLimit, roamingLimit, lessonLimit, lessonExperience },
        };
    }

    /// <summary>One that has grown since the rank before stands out.</summary>
    sealed class Limit : Node
    {
        readonly Shape card = new(Shapes.Card);
        readonly Label value = new(Texts.Title(54, Colors.Ink));

        public Limit(string icon, string name)
        {
            this.Sized(246, 228);
            Add(card.Fill(), new Picture(icon).AtTop(18, 88, 88), value.AtTop(104));
            Add(new Label(Texts.Small.InMiddle() with { Color = Colors.Ink, LineHeight = 24 }, name).Shrinking().FillBottom(52, 8, margin: 10));
        }

        /// <summary>
        /// The first rank has no rank before it and passes null. A comparison with null is false,
        /// so its cards stay plain. Otherwise 12 after 10 stands out, while 10 after 10 does not.
        /// </summary>
        public void Show(ulong limit, ulong? before)
        {
            var hasGrown = limit > before;
            (value.Text, value.Color) = (limit.Digits(), hasGrown ? Colors.PositiveOnCream : Colors.Ink);
            // Set in both cases, because the same card is used for all ranks and would otherwise
            // keep the look of the last one.
            card.Style = hasGrown ? Shapes.SeaCard : Shapes.Card;
        }
    }
}
