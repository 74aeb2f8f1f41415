/*
 * Tests the loaders that fetch a picture, figure, movie or node by its address and show it in the
 * scene. SlowAssets holds chosen loads back, so a test can start several, let them arrive in any
 * order or break them, and then compare three things: what each Load returned, what the target
 * shows and how many handles are open. The rule behind most tests is that the last request wins,
 * and that an overtaken, released or destroyed one returns false and gives its handle back.
 */
namespace Velmorin.Client.Tests;

public sealed class AssetLoaderTests : UiTest
{
    readonly SlowAssets assets;

    public AssetLoaderTests() => assets = new(Game);

    /// <summary>
    /// A loader starts its loads once it is in the scene, so most tests put it there first.
    /// </summary>
    T Put<T>(T loader) where T : Node
    {
        Game.Root.Add(loader.AtCenter(0, 0, 300, 400));
        return loader;
    }

    [Fact]
    public Task Pictures_end_with_the_last() =>
        EndsWithTheLast(Put(new AddressableImageLoader()), p => p.Sprite?.Name, "gold", "gems", "energy", "city-square", "scene-bar");

    [Fact]
    public Task Figures_end_with_the_last() =>
        EndsWithTheLast(Put(new AddressableSkeletonDataLoader()), f => f.Data?.Name, [.. new[] { "isaura", "yuna", "zahira", "osric", "tamsin" }.Select(n => n + "_SkeletonData")]);

    [Fact]
    public Task Movies_end_with_the_last() =>
        EndsWithTheLast(Put(new AddressableVideoLoader()), m => m.Source?.Name, "v_loading_screen", "city-square", "scene-bar", "home-day", "home-evening");

    /// <summary>However the loads end: slowly, in another order, not at all.</summary>
    async Task EndsWithTheLast<TAsset, TTarget>(AddressableAssetLoaderBase<TAsset, TTarget> loader, Func<TTarget, string?> name, params string[] a)
        where TAsset : class where TTarget : Node
    {
        // Gives null while the target is switched off, even if it still holds an asset.
        string? Shown() => loader.Target.Active ? name(loader.Target) : null;
        assets.Hold(a);

        // A is there; B and C come in the wrong order; then B is wanted, but A again before it comes.
        assets.Arrive(a[0]);
        Assert.True(await loader.Load(a[0]));
        // Neither is awaited here: the second request must overtake the first while both are held
        // back.
        var (b, c) = (loader.Load(a[1]), loader.Load(a[2]));
        Assert.Null(Shown());
        assets.Arrive(a[2], a[1]);
        // b did arrive, but later than c and no longer wanted, so it returns false and c stays.
        Assert.Equal((false, true, a[2]), (await b, await c, Shown()));
        var d = loader.Load(a[3]);
        Assert.True(await loader.Load(a[2]));
        // One handle, for what is shown: the earlier assets have been let go, and d has not
        // arrived.
        Assert.Equal((a[2], 1), (Shown(), assets.OpenHandles));
        assets.Arrive(a[3]);
        Assert.Equal((false, a[2]), (await d, Shown()));

        // What breaks, or isn't known, leaves nothing.
        ExpectError("unreadable");
        ExpectError("no such thing");
        var broken = loader.Load(a[4]);
        assets.Break(a[4]);
        // A broken load throws to its caller, whereas the unknown address below just returns
        // false. Both empty the target and leave no handle open.
        await Assert.ThrowsAsync<IOException>(() => broken);
        Assert.Equal((null, 0), (Shown(), assets.OpenHandles));
        Assert.False(await loader.Load("no such thing"));
        Assert.Equal(0, assets.OpenHandles);

        // Whoever goes while something loads takes everything along.
        await loader.Load(a[0]);
        // A new gate replaces the broken one, so this address can be loaded again.
        assets.Hold(a[4]);
        var last = loader.Load(a[4]);
        loader.DestroyNow();
        assets.Arrive(a[4]);
        Assert.Equal((false, 0), (await last, assets.OpenHandles));
        // A destroyed loader refuses further loads and opens no handle for them.
        Assert.Equal((false, 0), (await loader.Load(a[0], CancellationToken.None), assets.OpenHandles));
    }

    [Fact]
    public async Task A_released_load_shows_nothing_and_a_cancelled_one_leaves_what_was_there()
    {
        var loader = Put(new AddressableImageLoader());
        assets.Hold("gems", "energy");
        var released = loader.Load("gems");
        // Released before the picture arrives, so the arrival must neither show it nor keep its
        // handle.
        loader.Release();
        assets.Arrive("gems");
        Assert.Equal((false, false, 0), (await released, loader.HasSprite(), assets.OpenHandles));

        await loader.Load("gold");
        using var stop = new CancellationTokenSource();
        // With disableOnLoad off, "gold" stays visible during the load. After the cancel it must
        // still be there, with its one handle.
        var cancelled = loader.Load("energy", stop.Token, disableOnLoad: false);
        stop.Cancel();
        assets.Arrive("energy");
        Assert.Equal((false, "gold", 1), (await cancelled, loader.Target.Sprite!.Name, assets.OpenHandles));
    }

    [Fact]
    public async Task A_load_of_a_constructor_begins_with_the_scene()
    {
        var loader = new AddressableImageLoader();
        // The loader isn't in the scene yet, so both wait. Once it is, the first counts as
        // overtaken and the second is shown.
        var (first, second) = (loader.Load("gold"), loader.Load("gems"));
        Put(loader);
        Assert.Equal((false, true, "gems"), (await first, await second, loader.Target.Sprite!.Name));

        var never = new AddressableImageAndTextureLoader();
        var waiting = never.Load("i_heroine_small", "i_heroine_small_customcolor");
        never.DestroyNow();
        // Destroyed without ever reaching the scene: the waiting task must end at once, or its
        // caller would wait forever.
        Assert.True(waiting.IsCompletedSuccessfully);
    }

    [Fact]
    public async Task While_a_picture_loads_its_small_copy_stands_in_and_never_becomes_the_first_picture()
    {
        await new LowResProvider(Game).Init();
        // The provider of small copies may keep handles of its own, so the end is compared with
        // this count and not with 0.
        var always = assets.OpenHandles;
        var loader = Put(new AddressableImageLoader(fallback: "gold"));
        assets.Hold("city-square");
        var loading = loader.Load("city-square");
        Assert.Equal(("city-square_lowres", true), (loader.Target.Sprite!.Name, loader.Target.Active));
        assets.Arrive("city-square");
        await loading;
        Assert.Equal("city-square", loader.Target.Sprite!.Name);
        // An empty address brings back the fallback "gold", and not the small copy that was shown
        // in between.
        await loader.Load("");
        Assert.Equal("gold", loader.Target.Sprite!.Name);
        loader.DestroyNow();
        Assert.Equal(always, assets.OpenHandles);
    }

    [Fact]
    public async Task Whoever_is_to_be_seen_stays_while_the_next_one_loads()
    {
        var loader = Put(new AddressableSkeletonDataLoader());
        await loader.Load("isaura_SkeletonData");
        // Draws one frame and drops the picture. The figure has now been seen, which is why it
        // stays below, while in the tests that draw nothing the target goes dark during a load.
        using (Host.Picture()) { }
        assets.Hold("yuna_SkeletonData");
        var next = loader.Load("yuna_SkeletonData");
        Assert.Equal(("isaura_SkeletonData", true), (loader.Target.Data!.Name, loader.Target.Active));
        assets.Arrive("yuna_SkeletonData");
        Assert.True(await next);

        // Not in a window that opens anew.
        (loader.Active, loader.Active) = (false, true);
        // The loader was just switched off and on, so the figure before counts as unseen and is
        // hidden at once.
        assets.Hold("tamsin_SkeletonData");
        _ = loader.Load("tamsin_SkeletonData");
        Assert.False(loader.Target.Active);
    }

    [Fact]
    public void A_node_with_an_address_takes_the_place_of_the_one_before()
    {
        using var log = RecordingLog.Start();
        var templates = new GameObjectTemplates();
        templates.Add("Garden", () => new Node("Garden"));
        templates.Add("Pier", () => new Node("Pier"));
        var loader = Put(new AddressableGameObjectLoader(templates));
        string[] Held() => [.. loader.Children.Select(child => child.Name)];

        // Each address replaces the child of the one before. The unknown "Moon" also clears the
        // place, and logs an error instead of throwing.
        loader.Load("Garden");
        loader.Load("Pier");
        Host.Step();
        Assert.Equal(["Pier"], Held());
        loader.Load("Moon");
        Host.Step();
        Assert.Empty(Held());
        Assert.Equal("[AddressableGameObjectLoader] Load: couldn't find asset with address \"Moon\"", Assert.Single(log.Errors));
    }

    /// <summary>
    /// Parts are split at "|", and case and spaces don't matter. An offset needs exactly two
    /// numbers, so "o:1" and "o:1,2,3" leave it at zero. Unknown keys and bad numbers are skipped.
    /// Default values aren't written, and a scale of 1.0000001 counts as the default.
    /// </summary>
    [Theory]
    [InlineData("", false, 1, 0, 0, "", "")]
    [InlineData(null, false, 1, 0, 0, "", "")]
    [InlineData("flip|s:1.2|o:10,-5|a:idle", true, 1.2f, 10, -5, "idle", "flip|s:1.2|o:10,-5|a:idle")]
    [InlineData("FLIP| s : 2 |o:1|a:walk", true, 2, 0, 0, "walk", "flip|s:2|a:walk")]
    [InlineData("s:abc|x:3|:4|a:|o:1,2,3|||s:1.0000001", false, 1, 0, 0, "", "")]
    public void A_view_is_read_from_its_text(string? text, bool flip, float scale, float x, float y, string animation, string written)
    {
        var view = SpineView.Parse(text);
        Assert.Equal((flip, scale, new Vector2(x, y), animation), (view.FlipX, MathF.Round(view.Scale, 4), view.Offset, view.Animation));
        Assert.Equal(written, view.ToConfigString());
    }

    [Fact]
    public async Task A_figure_stands_as_its_view_says_wherever_the_layout_puts_it()
    {
        var loader = Put(new AddressableSkeletonDataLoader());
        Host.Step();
        // Taken before anything loads, as the point from which the offset is measured at the end.
        var middle = loader.Target.ToCanvas(loader.Target.Size / 2);
        assets.Hold("yuna_SkeletonData");
        var overtaken = loader.LoadWithView("yuna_SkeletonData", "s:3|o:500,0");
        await loader.LoadWithView("isaura_SkeletonData", "flip|s:1.5|o:10,-5|a:wave");
        // The overtaken load arrives last, and its view with scale 3 and offset 500 must not reach
        // the figure.
        assets.Arrive("yuna_SkeletonData");
        await overtaken;
        Host.Step(2);
        var figure = loader.Target;
        Assert.Equal((true, new Vector2(1.5f), "wave"), (figure.Mirrored, figure.Scale, figure.State!.Current!.Animation));
        // The middle moves by exactly 10 and -5: the scale of 1.5 neither shifts it nor multiplies
        // the offset.
        Assert.Equal(middle + new Vector2(10, -5), figure.ToCanvas(figure.Size / 2));
    }

    [Fact]
    public async Task The_heroine_wears_what_the_player_chose_in_the_players_colours()
    {
        var (colors, slots) = (Sheets.GetConfigDataProvider<CharacterCustomizationColorsConfigDataProvider>(), Sheets.GetConfigDataProvider<CharacterCustomizationSlotsConfigDataProvider>());
        var profile = new VelmorinGameProfile();
        var setting = CharacterCustomizationUtils.DefaultCustomizationSetting();
        setting.Color.R = new(120, 60);
        profile.CharacterCustomization.Settings["Dirodevad"] = setting;

        var heroine = Put(new CustomizationSpineLoader());
        // Sent away before her colours are there.
        assets.Hold("Dirodevad_SkeletonData_customcolor");
        var dressing = heroine.Init("Dirodevad_SkeletonData", "Dirodevad", profile, colors, slots);
        // The colour map is still held back here, so Init must end without dressing anyone or
        // keeping a handle.
        heroine.Release();
        assets.Arrive("Dirodevad_SkeletonData_customcolor");
        await dressing;

        await heroine.Init("Dirodevad_SkeletonData", "Dirodevad", profile, colors, slots);
        Assert.Equal("break", heroine.Target.State!.Current!.Animation);
        Assert.NotNull(FigureColours.Of(heroine.Target.Material).Hair);
        // One handle for the figure and one for its colour map; a third would be left over from
        // the released attempt.
        Assert.Equal(2, assets.OpenHandles);

        // Her portrait in green hair: dyed when all colours are there, and as it was without its map.
        var portrait = Put(new AddressableImageAndTextureLoader());
        await portrait.Load("i_heroine_small", "i_heroine_small_customcolor");
        // Kept to tell the dyed sprite from the loaded one, and to see that the very same object
        // returns.
        var original = portrait.Target.Sprite;
        var material = new MaterialProperties(portrait.Material);
        // The base colours go in first and the player's own after them; the sprite is compared
        // after the next step.
        CharacterCustomizationUtils.ApplyBaseColors(material, colors.Presets["Dirodevad"]);
        CharacterCustomizationUtils.ApplyCustomColors(material, colors.Presets["Dirodevad"], setting.Color);
        Host.Step();
        Assert.NotSame(original, portrait.Target.Sprite);
        // An empty map address means no dyeing, so the original sprite comes back.
        Assert.True(await portrait.Load("i_heroine_small", ""));
        Host.Step();
        Assert.Same(original, portrait.Target.Sprite);

        heroine.Release();
        portrait.DestroyNow();
        Assert.Equal(0, assets.OpenHandles);
    }
}
