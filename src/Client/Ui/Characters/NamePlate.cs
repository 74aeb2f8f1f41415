namespace Velmorin.Client.Ui;

/// <summary>Who or what stands on a scene: a name over a line, and a magnifier that tells more.</summary>
public sealed class NamePlate : Row
{
    readonly FaceTile face = new(92, zoom: 1) { Active = false };
    readonly Label name = new Label(Texts.Title(42, Colors.Cream)).Shrinking();
    readonly Label line = new(Texts.Strong(24, Colors.LightGold));
    readonly StarRow stars = new();
    readonly UIButton infoButton = Buttons.Round("magnifying-glass-bold", size: 64);
    readonly RarityTag rarityTag = new();

    public NamePlate() : base(18)
    {
        (Height, MinWidth) = (118, 330);
        this.On(Shapes.DarkBox);
        Add(face, new Column { name, new Row(8) { line, stars } }.Growing(), infoButton, rarityTag.At(-10, -16).Floating());
        OnInfo = null;
    }

    /// <summary>What the magnifier does; without it there is none.</summary>
    public Action? OnInfo
    {
        set
        {
            infoButton.SetOnClickAction(value);
            infoButton.Active = value is not null;
        }
    }

    public void Init(FellowRarity rarity, string nameText, string lineText)
    {
        (rarityTag.Rarity, face.Active, stars.Count) = (rarity, false, 0);
        Write(nameText, 42, lineText, left: 30);
    }

    /// <summary>For one of somebody's looks.</summary>
    public void InitLook(FellowRarity rarity, string picture, string nameText, string owner, int starCount)
    {
        face.Init(rarity, picture);
        (rarityTag.Rarity, face.Active, stars.Count) = (FellowRarity.Any, true, starCount);
        Write(nameText, 34, owner, left: 14);
    }

    void Write(string nameText, float size, string lineText, float left)
    {
        (name.Style, name.Text, line.Text) = (Texts.Title(size, Colors.Cream), nameText, lineText);
        Padding = new(left, 0, 24, 0);
    }
}
