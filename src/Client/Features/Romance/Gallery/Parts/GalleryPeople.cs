namespace Velmorin.Client.Features;

/// <summary>Somebody on the left page, with how many of their chats or scenes are open.</summary>
public sealed record GalleryPerson(Character Who, string Name, int Unlocked, int All, bool HasBadge);

/// <summary>The left page of chats and dates: a heading, the sum, and a photo of everybody.</summary>
public sealed class GalleryPeople(string title, string sign) : Node
{
    readonly AlbumCounter counter = new(sign, Colors.CoralOnCream);
    readonly ScrollList list = new(new Grid(GalleryCharacterButton.PhotoWidth, GalleryCharacterButton.PhotoHeight, 26, columns: 3) { Padding = new(12, 16) })
    {
        RowsKeepPlace = true,
    };

    IEnumerable<GalleryCharacterButton> Shown => list.Rows.Children.OfType<GalleryCharacterButton>().Where(button => button.Active);

    protected override Node Layout() => new Node
    {
        new Row(16) { new Label(Texts.Title(44, Colors.Ink), title).Shrinking().Growing(), counter }.FillTop(64),
        list.Fill(new Padding(0, 70, -34, 0)),
    }.Fill();

    public void Show(IReadOnlyList<GalleryPerson> people, Action<string> onClick)
    {
        counter.Text = $"{people.Sum(person => person.Unlocked).Digits()}/{people.Sum(person => person.All).Digits()}";
        list.Show(people.Index(), () => new GalleryCharacterButton(), (button, person) => button.Init(person.Item, person.Index, onClick));
    }

    public void Select(string? id)
    {
        foreach (var button in Shown) button.SetSelected(button.Id == id);
    }

    public void Unfold()
    {
        list.Unfold();
        foreach (var (index, button) in Shown.Index()) button.Appear(index * 0.04);
    }
}
