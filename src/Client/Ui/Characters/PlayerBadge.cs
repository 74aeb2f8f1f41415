namespace Velmorin.Client.Ui;

/// <summary>Who plays, at the upper left corner of the main screens: face, name and rank.</summary>
public class PlayerBadge : UIButton
{
    const float PortraitSize = 128;

    readonly Avatar portrait = new(PortraitSize);
    readonly Label name = new(Texts.Strong(30, Colors.White)) { Fit = TextFit.Shrink, Tags = false };
    readonly Label rank = new Label(Texts.Strong(24, Colors.LightGold)).Shrinking();

    public PlayerBadge()
    {
        PressedScale = 0.97f;
        this.At(30, 20, 380, PortraitSize);
        Add(new Shape(Shapes.Capsule).At(40, 18, 340, 92));
        Add(new Column { name, rank }.Spreading(Spread.Center).At(PortraitSize + 16, 18, 216, 92));
        Add(portrait.At(0, 0));
    }

    public void Init(string picture, string nameText, string rankText) => (portrait.Address, name.Text, rank.Text) = (picture, nameText, rankText);

    protected override NotificationDot NewDot() => new NotificationDot().At(PortraitSize - 32, 0);
}
