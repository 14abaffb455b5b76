using System.Diagnostics;
using System.Numerics;
using Ostrevan.Client;
using Ostrevan.Client.Tools;
using Ostrevan.Desktop.Devices;
using Ostrevan.Desktop.Drawing;
using Ostrevan.Desktop.Sound;
using Ostrevan.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Samples;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Desktop;

/// <summary>Runs the engine in the window.</summary>
sealed class Game
{
    const int UsualFrameRate = 60;

    /// <summary>After a hitch, or a laptop's sleep, the game goes on where it was instead of jumping ahead.</summary>
    const float LongestStep = 1 / 3f;

    readonly Window window;
    readonly SoundDevice sound;
    readonly DesktopHost host;
    readonly Engine engine;
    readonly DesktopInput input;
    readonly FrameRenderer renderer;

    Game(Window window, SoundDevice sound, DesktopHost host, Engine engine)
    {
        this.window = window;
        this.sound = sound;
        this.host = host;
        this.engine = engine;
        input = new DesktopInput(engine.Devices, window);
        host.Take(window, input.Gamepads);
        renderer = new FrameRenderer(engine.Content);
        engine.Mapping.LastActiveChanged += ShowMousePointer;
        FitWindow();
    }

    /// <summary>Makes all that needs no window, which may open meanwhile.</summary>
    /// <returns>Puts the game into the window.</returns>
    public static Func<Window, Game> Prepare(Content content)
    {
        var sound = new SoundDevice();
        var host = new DesktopHost(sound);
        var engine = new Engine(host, content);
        engine.Sculptor.IsAtWork = true;
        Screens.Register(engine);
        Rehearse(engine);
        return window => new Game(window, sound, host, engine);
    }

    /// <summary>Builds what is seen first once for nothing: the second time takes a tenth.</summary>
    static void Rehearse(Engine engine)
    {
        foreach (var _ in MainScene.File.Build()) { }
        _ = engine.Assets.Hold<Template>(AssetAddressConstants.Menu_Engagement)!.Build();
    }

    /// <summary>Begins at the title screen.</summary>
    public void Start(bool skipTitle)
    {
        EngagementMenu.SkipUserInteraction = skipTitle;
        engine.Scenes.Load(0);
        // The scene that reads the settings has nothing to show.
        engine.Frame(0);
    }

    /// <exception cref="FormatException">There is no such screen.</exception>
    /// <param name="battle">For the playground, and for what is seen in a battle only.</param>
    public void Open(string screen, BattleSetup battle)
    {
        BattlePlayground.Register(engine, battle);
        if (screen.StartsWith("Playground_", StringComparison.Ordinal) && engine.Scenes.Exists(screen))
        {
            engine.Scenes.Load(screen);
            return;
        }
        if (engine.Scenes.Exists(screen))
        {
            ScreenPreview.OpenPlace(screen);
            return;
        }
        screen = ScreenNames.Find(screen, engine.Templates.Addresses);
        engine.Assets.Load<Template>(screen, template =>
        {
            if (!SampleBattle.IsUnder(screen)) OpenWithSample(template!, screen);
            else
            {
                OpenBattle(battle, moves: 0);
                engine.Tasks.Start(SampleBattle.OpenAsync(template!, screen));
            }
        });
    }

    /// <param name="moves">So many are made by themselves.</param>
    public static void OpenBattle(BattleSetup setup, int moves)
    {
        var content = ServerContent.Find();
        content.LoadTables();
        var client = ScreenPreview.CreateClient(SampleAccounts.CreateMemberOfFullEvening(content), new LuaManager());
        ScreenPreview.OpenRoom(AssetAddressConstants.MenuController_BattlePuzzleGame, SampleBattle.Begin(client, setup, content));
        Engine.Current.Tasks.Start(SampleBattle.PlayAsync(moves));
    }

    public static void OpenMinigame()
    {
        var content = ServerContent.Find();
        content.LoadTables();
        var client = ScreenPreview.CreateClient(SampleAccounts.CreateMemberOfFullEvening(content), new LuaManager());
        ScreenPreview.OpenRoom(AssetAddressConstants.MenuController_MinigamePuzzleGame, SampleMinigame.Begin(client, content));
    }

    public static void OpenWithSample(Template menu, string address)
    {
        var content = ServerContent.Find();
        content.LoadTables();
        var member = SampleAccounts.CreateMemberOfFullEvening(content);
        ScreenPreview.Open(menu, address, member, SampleAccounts.CreateHub(content, member), SampleAccounts.CreateGoals(content),
            SampleAccounts.CreateShop(content), SampleAccounts.CreateKingdomRoom(content, member),
            SampleAccounts.CreateAdventureRoom(content));
    }

    public void Run()
    {
        var start = Stopwatch.GetTimestamp();
        var lastStep = TimeSpan.Zero;
        while (!input.IsClosing && !host.HasQuit)
        {
            HeldWindow.Read(input.Poll, GoOn);
            GoOn();
        }
        engine.Application.End();

        void GoOn()
        {
            if (host.HasQuit) return;
            DrawFrame((float)lastStep.TotalSeconds);
            sound.Check();
            WaitForNext(start);
            // Reading events belongs to the next frame.
            var end = Stopwatch.GetTimestamp();
            lastStep = Stopwatch.GetElapsedTime(start, end);
            start = end;
        }
    }

    /// <summary>Lets the game run for some seconds, then saves what it shows.</summary>
    /// <exception cref="IOException">The file cannot be written.</exception>
    public void SavePicture(string file, int seconds)
    {
        SmoothBuffers.AreWantedAtAnyPrice = true;
        for (var frame = 0; frame < seconds * UsualFrameRate || engine.Sculptor.IsBusy; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            // Whatever the pointer is over, the picture shows nothing of it.
            SDL_PumpEvents();
            FitWindow();
            engine.Frame(1f / UsualFrameRate);
            // Without a graphics card a frame takes long, so most of them draw only what later ones need.
            renderer.DrawTextures(engine.Picture.Worlds.Where(world => world.IsStill || frame % 15 == 0));
            WaitForNext(start);
        }
        // A map is photographed over several frames.
        var framesLeft = PlaceChange.MostFrames;
        do renderer.Draw(engine.Picture, engine.Screen);
        while (renderer.IsDark && framesLeft-- > 0);
        using var picture = Screenshot.Take(window.Width, window.Height);
        PictureFile.Write(picture, file);
    }

    /// <summary>Draws one frame after the other without a pause. On a computer that is busy with other things the best ones
    /// count.</summary>
    public void Measure(int seconds, TextWriter report)
    {
        SDL_GL_SetSwapInterval(0);
        // By then everything has been built, photographed and compiled.
        RunFor(TimeSpan.FromSeconds(Math.Max(seconds / 2, 5)));
        var work = Process.GetCurrentProcess().TotalProcessorTime;
        var frames = RunFor(TimeSpan.FromSeconds(seconds));
        work = Process.GetCurrentProcess().TotalProcessorTime - work;
        frames.Sort();
        report.WriteLine($"{frames.Count} frames of {window.Width} × {window.Height}: best {frames[frames.Count / 20]:0.0} ms, "
            + $"usual {frames[frames.Count / 2]:0.0} ms, {work.TotalMilliseconds / frames.Count:0.0} ms of processor time each");
    }

    /// <summary>Milliseconds of each frame.</summary>
    List<double> RunFor(TimeSpan time)
    {
        var start = Stopwatch.GetTimestamp();
        var frames = new List<double>();
        while (Stopwatch.GetElapsedTime(start) < time)
        {
            var before = Stopwatch.GetTimestamp();
            DrawFrame(1f / UsualFrameRate);
            input.Poll();
            frames.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
        }
        return frames;
    }

    void DrawFrame(float delta)
    {
        if (!window.IsMinimised) FitWindow();
        engine.Frame(MathF.Min(delta, LongestStep));
        FollowWriting();
        renderer.Quality = PictureQuality.Of(Settings.GraphicsQualityIndex);
        SmoothBuffers.Samples = SystemUtility.SampleCount;
        renderer.DrawsShadows = SystemUtility.HasRealShadows;
        renderer.Retouch = ChosenRetouch;
        if (window.IsMinimised)
        {
            // Nobody asks a second time for pictures that are taken once.
            renderer.DrawTextures(engine.Picture.Worlds.Where(world => world.IsStill));
            return;
        }
        renderer.PlaceChange.IsOnItsWay = MenuEnvironmentController.IsPlaceOnItsWay;
        renderer.PlaceChange.IsLoading = MenuEnvironmentController.GetIsLoadingScene();
        renderer.PlaceChange.Controls = MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu;
        renderer.PlaceChange.IsCovered = LoadingMenu.HidesAll;
        if (!renderer.Draw(engine.Picture, engine.Screen)) return;
        host.GivePictures(() => Screenshot.Take(window.Width, window.Height));
        window.Show();
    }

    static Retouch ChosenRetouch => new(
        Settings.EnablePostProcessBloom ? Settings.BloomIterations / 16f : 0,
        Settings.EnablePostProcessVignette ? 1 : 0, Settings.EnablePostProcessColorGrading ? 1 : 0,
        Settings.UseHighQualityBloomFilter);

    /// <summary>Gamepads have a pointer of their own.</summary>
    static void ShowMousePointer(ActiveController active)
    {
        if (active == ActiveController.Controller) SDL_HideCursor();
        else SDL_ShowCursor();
    }

    /// <summary>In the selected field writing begins with the first letter.</summary>
    void FollowWriting()
    {
        var field = engine.Events.Selected?.GetComponent<InputField>();
        if (field is not { IsInteractable: true, IsComposing: true }) input.ForgetWord();
        if (field is not { IsInteractable: true, Look.Caret: { } caret })
        {
            window.TakeText(null);
            return;
        }
        Span<Vector3> corners = stackalloc Vector3[4];
        caret.GetWorldCorners(corners);
        window.TakeText(Rect.FromCorners(ToPixel(corners[1]), ToPixel(corners[3])), field.Content);

        Vector2 ToPixel(Vector3 point) => engine.Screen.PixelsPerUnit * new Vector2(point.X, engine.Screen.Height - point.Y);
    }

    void FitWindow()
    {
        window.NotePlace();
        engine.Screen.Resize(window.Width, window.Height, window.DotsPerInch);
    }

    void WaitForNext(long frameStart)
    {
        var length = TimeSpan.FromSeconds(1.0 / (engine.Application.FrameRate > 0 ? engine.Application.FrameRate : UsualFrameRate));
        var left = length - Stopwatch.GetElapsedTime(frameStart);
        if (left > TimeSpan.Zero) SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
