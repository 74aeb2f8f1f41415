/*
 * Turns the pages of the rules by arrows, dots and keys, which all go through ChangePage. That
 * method checks the index, has SetActivePage switch everything over, and then slides the new scene
 * in. A show calls SetActivePage directly and so opens on the first page without sound or slide.
 */
namespace Velmorin.Client.Features;

/// <summary>How a puzzle is played, page by page: real pieces on show, a heading and a line.</summary>
public abstract partial class RulesPagesWindow : UIWindowBase<GameEventWindow.ShowData>, IUpdates
{
    const float Slide = 60;

    Tween? turning;

    public int CurrentPageIndex { get; private set; }

    public void Update()
    {
        if (!IsAtRest) return;
        if (Game.Input.WentDown(Key.Left) || Game.Input.WentDown(Key.A)) ChangePage(CurrentPageIndex - 1);
        else if (Game.Input.WentDown(Key.Right) || Game.Input.WentDown(Key.D)) ChangePage(CurrentPageIndex + 1);
    }

    protected override void OnCreated()
    {
        leftPageButton.SetOnClickAction(() => ChangePage(CurrentPageIndex - 1));
        rightPageButton.SetOnClickAction(() => ChangePage(CurrentPageIndex + 1));
        // Needs the dots that Layout makes. Each handler captures its own index, as the loop
        // variable is new in every round.
        foreach (var (index, dot) in dots.Index()) dot.SetOnClickAction(() => ChangePage(index));
    }

    protected override void PrepareForShow()
    {
        staminaText.Text = DescribeStamina();
        SetActivePage(0);
    }

    /// <summary>The words beside the stamina on the last page.</summary>
    protected abstract string DescribeStamina();

    protected string FullStamina(Player player)
    {
        // The limit fills both places of the text, so a limit of 30 is described as 30 of 30.
        var limit = player.RestoreLimit(Data.ConfigData.stamina_id);
        return Localization.GetTranslation("#tile_merge_stamina", limit, limit);
    }

    void ChangePage(int index)
    {
        // Callers may pass an index just outside the list, as the keys do at either end; it is
        // dropped here.
        if (index == CurrentPageIndex || index < 0 || index >= pages.Count) return;
        // Going forward the scene starts at 60 and moves to 0, so a quarter of the way in it
        // stands at 45; going back it starts at -60.
        var from = index > CurrentPageIndex ? Slide : -Slide;
        SetActivePage(index);
        this.PlaySound("page_turn");
        var scene = pages[index].Scene;
        turning = this.Play(Tween.Between(0, 1, share =>
        {
            scene.Position = new Vector2(from * (1 - share), 0);
            scene.Alpha = heading.Alpha = line.Alpha = share;
        }, Motion.Progress.Seconds, Motion.Progress.Ease));
    }

    void SetActivePage(int index)
    {
        // Completed, not just stopped: a page left in the middle of its slide would otherwise stay
        // shifted and half faded when it is opened again, and the shared heading and line with it.
        turning?.Complete();
        CurrentPageIndex = index;
        foreach (var (place, page) in pages.Index()) page.Scene.Active = dots[place].IsOpen = place == index;
        (heading.Text, line.Text) = (pages[index].Heading, pages[index].Line);
        (leftPageButton.Active, rightPageButton.Active) = (index > 0, index < pages.Count - 1);
    }
}
