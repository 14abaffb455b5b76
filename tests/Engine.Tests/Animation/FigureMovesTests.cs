namespace Tabletop.Tests.Animation;

/// <summary>Battles wait for these states and events, without limit.</summary>
public sealed class FigureMovesTests : IDisposable
{
    readonly List<string> errors = [];
    readonly Engine engine;
    readonly Animator animator;
    readonly Fighter fighter = new();

    public FigureMovesTests()
    {
        Log.Written += Remember;
        engine = new Engine(content: Content.Find());
        animator = new Animator { Controller = engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes") };
        new SceneObject("Figure") { fighter, new SceneObject("Body"), animator }.Awaken();
        engine.Frame(0.05f);
    }

    public void Dispose()
    {
        Log.Written -= Remember;
        Assert.Empty(errors);
    }

    void Remember(LogLevel level, string message, Exception? cause) => errors.Add(message);

    bool Reaches(Func<bool> goal, float seconds = 4)
    {
        for (var time = 0f; time < seconds && !goal(); time += 0.05f) engine.Frame(0.05f);
        return goal();
    }

    [Theory]
    [InlineData("Attack", "HitEvent")]
    [InlineData("Spell", "SpellStartEvent SpellCastEvent SpellEndEvent")]
    [InlineData("SpellBuff", "SpellStartEvent SpellCastEvent SpellEndEvent")]
    public void BlowsAndSpellsRaiseTheirEventsAndEnd(string trigger, string events)
    {
        animator.SetTrigger(trigger);
        Assert.True(Reaches(() => animator.GetState().IsName(trigger)));
        Assert.True(Reaches(() => animator.GetState() is { Name: "Idle", NormalizedTime: > 0 } && !animator.IsInTransition()));
        Assert.Equal(events, string.Join(" ", fighter.Heard));
    }

    [Fact]
    public void AFigureEntersFallsRisesAndTriumphs()
    {
        animator.SetTrigger("Play Entry");
        engine.Frame(0.05f);
        Assert.True(animator.GetState().IsName("Entry"));
        Assert.True(Reaches(() => animator.GetState() is { Name: "Entry", NormalizedTime: >= 0.9f }));
        Assert.True(Reaches(() => animator.GetState().IsName("Idle")));

        // A figure that was healed while it stood falls all the same when its time comes.
        animator.SetTrigger("Resurrect");
        animator.SetInteger("Health", 0);
        animator.SetTrigger("Hit");
        Assert.True(Reaches(() => animator.GetState() is { Name: "Dead", NormalizedTime: >= 1 }));
        animator.SetTrigger("Hit");
        Assert.False(Reaches(() => !animator.GetState().IsName("Dead"), 1));

        animator.SetBool("Hit", false);
        animator.SetTrigger("Resurrect");
        animator.SetInteger("Health", 10);
        Assert.True(Reaches(() => animator.GetState().IsName("Idle")));
        animator.SetBool("Victory", true);
        Assert.True(Reaches(() => animator.GetState() is { Name: "Victory", NormalizedTime: > 0 }));
        animator.SetBool("Victory", false);
        Assert.True(Reaches(() => animator.GetState().IsName("Idle")));
    }

    [Fact]
    public void EveryControllerFindsAllItsClips()
    {
        foreach (var address in (string[])["AC_Battle_Heroes", "AC_Battle_Heroes_Mirror", "AC_Battle_Enemies", "AC_Menu_Heroes",
            "AC_Dialogue", "AC_Dialogue_Heroes", "AC_Dialogue_Dragons"])
        {
            var controller = engine.Assets.Hold<AnimatorController>(address)!;
            var states = controller.Layers.SelectMany(layer => layer.States).Where(state => state.Clip.Length > 0);
            Assert.All(states, state => Assert.NotNull(controller.FindClip(state.Clip)));
        }
        Assert.False(engine.Assets.Exists<AnimatorController>("AC_Battle_Nobody"));
        Assert.False(engine.Assets.Exists<AnimatorOverrideController>("AC_Battle_Heroes_Nobody"));
    }

    [Fact]
    public void TalkersLaughWithTheWholeBodyAndShowAMoodMeanwhile()
    {
        animator.Controller = engine.Assets.Hold<AnimatorController>("AC_Dialogue_Heroes");
        var body = animator.GetLayerIndex("Body");
        animator.SetBool("Talking", true);
        animator.SetBool("Expression_Happy", true);
        Assert.True(Reaches(() => animator.GetState(body).IsName("Talking") && animator.GetState(body + 1).IsName("Happy")));
        animator.SetTrigger("FullBody_Laugh");
        Assert.True(Reaches(() => animator.GetState(body).IsName("Full Body Laugh")));
        Assert.True(Reaches(() => animator.GetState(body).IsName("Talking")));
    }

    sealed class Fighter : Component
    {
        public List<string> Heard { get; } = [];
        void HitEvent() => Heard.Add("HitEvent");
        void SpellStartEvent() => Heard.Add("SpellStartEvent");
        void SpellCastEvent() => Heard.Add("SpellCastEvent");
        void SpellEndEvent() => Heard.Add("SpellEndEvent");
    }
}
