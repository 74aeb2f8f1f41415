/*
 * Builds the chat page: the list of people on the left, and on the right either the chosen
 * character or a notice that nobody is chosen. Those two share one place, and SelectCharacter
 * switches between them. The chosen side has a stage with portrait, name and bio, and below it a
 * strip of chat cards that scrolls sideways.
 */
namespace Velmorin.Client.Features;

partial class GalleryWindowLoveDirectPage
{
    const float StageHeight = 440;

    /// <summary>Left clear over the portrait, and dark behind the words.</summary>
    static readonly ShapeStyle dusk = new(Form.Rectangle, new Fill(Colors.Wash(0.1f), Colors.Wash(0.92f), Angle: 90, Middle: Colors.Wash(0.78f)));

    readonly GalleryPeople people = new("#label_chats", "chat-circle-dots-fill");
    readonly Node chosen = new();
    readonly NobodyChosen nobody = new("love-letter");
    [Unnamed] readonly Node portraitPlace = new();
    readonly Picture portrait = new() { DrawnWidth = 480 };
    readonly Label selectedCharacterName = new Label(Texts.Title(54, Colors.Cream)).Shrinking();
    readonly Label selectedCharacterBio = new(Texts.Body with { Color = Colors.Cream, Size = 24, LineHeight = 34 });
    [Unnamed] readonly ScrollView directsView = new() { Horizontal = true, Vertical = false };
    readonly Row directButtons = new Row(16).Padded(12);

    protected override Node Layout()
    {
        // The portrait sits in a holder of its own, so that SlideIn can move the holder while the
        // portrait keeps its offset.
        portraitPlace.Add(portrait.At(-70, -10, 480, 720));
        directsView.Add(directButtons);
        chosen.Add(new Node
        {
            new Picture("dialogue-harbour-dusk") { DrawnWidth = 784 }.AtCenter(0, 0, 784, 441),
            new Shape(dusk).Fill(),
            portraitPlace.Fill(),
            selectedCharacterName.At(326, 36, 350, 66),
            new ScrollView { selectedCharacterBio }.At(326, 114, 354, StageHeight - 130),
        }.FillTop(StageHeight).Clipped(26));
        // The strip is 12 larger on each side to make up for the padding of directButtons, so the
        // first card lines up with the stage at -12 + 12 = 0.
        chosen.Add(directsView.At(-12, StageHeight + 18, PageWidth + 24, GalleryLoveDirectButton.CardHeight + 24));
        return new Node
        {
            people.At(Left, Top, PageWidth, PageHeight),
            chosen.At(Right, Top, PageWidth, PageHeight),
            nobody.At(Right, Top, PageWidth, PageHeight),
        }.Fill();
    }
}
