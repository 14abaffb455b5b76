namespace Tabletop;

/// <summary>The running game: everything it holds and the one frame that moves it. It has no loop and no clock of its
/// own; a host or a test calls <see cref="Frame"/>, always on the same thread.</summary>
public sealed class Engine
{
    static Engine? current;

    public Engine(IHost? host = null, Content? content = null)
    {
        current = this;
        Host = host ?? new QuietHost();
        Content = content ?? Content.Empty;
        Lifecycle = new Lifecycle(Steps, Clock);
        Scenes = new SceneManager(Steps, Lifecycle);
        Assets = new AssetCatalog(Steps);
        Assets.Provide<Template>(Templates);
        Assets.Provide<Sprite>(new SpriteSource(Content));
        Web = new WebClient(Steps);
        var controllers = new AnimatorSource(Content);
        Assets.Provide<AnimatorController>(controllers);
        Assets.Provide<AnimatorOverrideController>(new AnimatorOverrideSource(Content, controllers));
        Tasks = new Scheduler(Steps, Clock);
        Tweens = new TweenRunner(Steps, Clock);
        Physics = new PhysicsWorld(Steps, Clock);
        Animators = new AnimatorRunner(Steps);
        Particles = new ParticleRunner(Steps, Clock);
        Sculptor = new Sculptor(Steps);
        Figures = new FigureSource(Content, Sculptor);
        Audio = new AudioSystem(this);
        Layout = new LayoutQueue(Steps);
        World = new WorldScene(this);
        Interface = new InterfaceLayer(this);
        Events = new EventSystem(this);
        Application = new Application(Events);
        Wakefulness = new Wakefulness(this);
        Keys = new Keys(this);
        // It tells what the player has taken up, which decides who reads a gamepad.
        Mapping = new InputMapping(this);
        Navigator = new Navigator(this);
        VirtualMouse = new VirtualMouse(this);
        Steps.Add(FrameStep.Input, Events.UsePointers);
        Steps.Add(FrameStep.Input, VirtualMouse.TellPosition);
        Steps.Add(FrameStep.End, Lifecycle.RemoveDestroyed);
    }

    public static Engine Current => current ?? throw new InvalidOperationException("No engine is running.");

    public IHost Host { get; }
    public Content Content { get; }
    public Clock Clock { get; } = new();
    public FrameSteps Steps { get; } = new();
    public Screen Screen { get; } = new();
    public DeviceInput Devices { get; } = new();
    public TextMacros Macros { get; } = new();
    internal TextLayouts TextLayouts { get; } = new();
    internal TextIcons TextIcons { get; } = new();
    internal PoolRegister Pools { get; } = new();
    /// <summary>All controls that are active and enabled.</summary>
    internal List<Selectable> Controls { get; } = [];

    /// <summary>What a new label shows that was given the key of a text, such as "[HELP]".</summary>
    public Func<string, string> TextOfKey { get; set; } = key => key;

    public TemplateSource Templates { get; } = new();
    public AssetCatalog Assets { get; }
    public WebClient Web { get; }
    public Lifecycle Lifecycle { get; }
    public SceneManager Scenes { get; }
    public Scheduler Tasks { get; }
    public TweenRunner Tweens { get; }
    public PhysicsWorld Physics { get; }
    public AnimatorRunner Animators { get; }
    public ParticleRunner Particles { get; }
    public Sculptor Sculptor { get; }
    public FigureSource Figures { get; }
    public AudioSystem Audio { get; }
    public LayoutQueue Layout { get; }
    public WorldScene World { get; }
    public InterfaceLayer Interface { get; }
    public EventSystem Events { get; }
    public Application Application { get; }
    public Wakefulness Wakefulness { get; }
    public Keys Keys { get; }
    public Navigator Navigator { get; }
    public InputMapping Mapping { get; }
    public VirtualMouse VirtualMouse { get; }
    /// <summary>What the last frame drew.</summary>
    public FramePicture Picture { get; } = new();

    public void Frame(float delta)
    {
        current = this;
        Clock.Advance(delta);
        Steps.Run();
    }
}
