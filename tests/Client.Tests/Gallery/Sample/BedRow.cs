/*
 * Draws one garden bed, switching between two named looks that Layout describes and Init picks.
 */
namespace Velmorin.Client.Tests;

/// <summary>One bed of the garden: in bloom or still asleep.</summary>
sealed class BedRow : ListRow
{
    readonly UIStateChanger look;
    readonly Label flower = new(Texts.RowTitle);

    /// <summary>
    /// Made in the constructor because a field initializer cannot use "this".
    /// </summary>
    public BedRow() => look = new UIStateChanger(this);

    public void Init(Bed bed)
    {
        flower.Text = bed.Flower;
        // The names must match those in Layout.
        look.Go(bed.Blooms ? "blooming" : "asleep", instant: true);
    }

    protected override Node Layout() => new Row(24)
    {
        new Picture("i_resource_gift_orchid").Sized(76, 76).When("asleep", alpha: 0.4f).Otherwise(alpha: 1),
        flower.Growing(),
        new Label(Texts.Muted, "In bloom").When("blooming", show: true),
    };
}
