using System.Numerics;

namespace Tabletop.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    readonly Bench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    static AnimationClip Clip(string name, float length, bool loops = false, string part = "Arm", float height = 1,
        params ClipEvent[] events) => new(name, length, loops,
            new Dictionary<string, PoseKey[]> { [part] = [new(0, new PartPose(new Vector3(0, height, 0), default, Vector3.One))] }, events);

    Animator Place(AnimatorController controller, params Component[] beside)
    {
        var animator = new Animator { Controller = controller };
        new SceneObject("Figure")
        {
            new Hearer(diary), new SceneObject("Arm"), new SceneObject("Head"),
        }.With(animator).With(beside).Awaken();
        return animator;
    }

    static AnimatorController Fighter(params AnimationClip[] clips) => new("Fighter",
    [
        new AnimatorLayer("Body", [new("Idle", "Idle"), new("Attack", "Attack", Next: "Idle")],
            [new(null, "Attack", [AnimatorCondition.Trigger("Attack")], Blend: 0)]),
    ], [Clip("Idle", 1, loops: true, height: 0), .. clips]);

    [Fact]
    public void ATriggerWorksOnceAlsoWhenItIsSetAsABoolAndCanBeTakenBack()
    {
        var animator = Place(Fighter(Clip("Attack", 0.35f)));
        animator.SetBool("Attack", true);
        animator.SetBool("Attack", false);
        bench.Frames();
        Assert.True(animator.GetState().IsName("Idle"));
        animator.SetBool("Attack", true);
        bench.Frames();
        Assert.True(animator.GetState().IsName("Attack"));
        bench.Frames(8);
        Assert.True(animator.GetState().IsName("Idle"));
    }

    [Fact]
    public void TheEndOfAStateCanBeSeenBeforeTheNextOneFollows()
    {
        var animator = Place(Fighter(Clip("Attack", 0.3f)));
        animator.SetTrigger("Attack");
        var times = new List<float>();
        for (var i = 0; i < 6; i++)
        {
            bench.Frames();
            if (animator.GetState().IsName("Attack")) times.Add(animator.GetState().NormalizedTime);
        }
        Assert.True(times[^1] >= 0.99f);
        Assert.Equal("Idle", animator.GetState().Name);
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    [InlineData(1)]
    public void EveryEventOfAClipComesOnceHoweverLongTheFramesAre(float delta)
    {
        var animator = Place(Fighter(Clip("Attack", 1, events: [new(1, "Last"), new(0, "First"), new(0.4f, "Middle")])));
        animator.SetTrigger("Attack");
        bench.Frames((int)(2 / delta), delta);
        Assert.Equal(["First", "Middle", "Last"], diary);
    }

    [Fact]
    public void ALoopingClipRaisesItsEventsInEveryRound()
    {
        Place(new AnimatorController("Walker", [new AnimatorLayer("Body", [new("Walk", "Walk")], [])],
            [Clip("Walk", 0.5f, loops: true, events: new ClipEvent(0.25f, "First"))]));
        bench.Frames(16);
        Assert.Equal(3, diary.Count);
    }

    [Fact]
    public void OperationsTakeTheArgumentThatFitsThem()
    {
        var hearer = new ArgumentHearer();
        var launch = new ClipEvent(0, "Launch", Float: 7.5f, Int: 1);
        var animator = Place(
            Fighter(
                Clip("Attack", 1, events: [new(0, "Shake", Float: 2.5f), new(0, "Woosh", Int: 3), new(0, "Vox", Text: "Ha"), launch,
                    new(0, "Nobody")])), hearer);
        animator.SetTrigger("Attack");
        bench.Frames();
        Assert.Equal((2.5f, 3, "Ha", launch), (hearer.Strength, hearer.Number, hearer.Words, hearer.Record));
        Assert.Equal(launch, animator.GetClip()!.FindEvent("Launch"));
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void ALaterLayerMovesOnlyThePartsThatItsClipNames()
    {
        var animator = Place(new AnimatorController("Talker",
        [
            new AnimatorLayer("Body", [new("Idle", "Idle")], []),
            new AnimatorLayer("Mood", [new("Calm", ""), new("Happy", "Happy")], [new("Calm", "Happy", [new("Happy")], Blend: 0.2f),
                new("Happy", "Calm", [new("Happy", ConditionKind.False)], Blend: 0.2f)]),
        ], [Clip("Idle", 1, loops: true, height: 1), Clip("Happy", 1, loops: true, height: 3)]));
        float Arm() => animator.Transform.GetChild(0).LocalPosition.Y;
        bench.Frames();
        Assert.Equal((1, 1), (Arm(), animator.GetLayerIndex("Mood")));
        animator.SetBool("Happy", true);
        bench.Frames();
        Assert.True(Arm() is > 1 and < 3 && animator.IsInTransition(1));
        bench.Frames(2);
        Assert.Equal((3, "Happy", "Idle"), (Arm(), animator.GetState(1).Name, animator.GetState().Name));
        animator.SetBool("Happy", false);
        bench.Frames(4);
        Assert.Equal(1, Arm());
    }

    [Fact]
    public void AnOverrideControllerReplacesClipsByNameAndListsThemInOrder()
    {
        var fighter = Fighter(Clip("Attack", 1));
        var changed = new AnimatorOverrideController("Fighter_Axe", fighter) { ["Idle"] = Clip("MenuIdle", 2) };
        Assert.Equal(["MenuIdle", "Attack"], changed.Clips.Select(clip => clip.Name));
        Assert.Equal([("Idle", "MenuIdle"), ("Attack", null)],
            changed.Overrides.Select(pair => (pair.Original.Name, pair.Replacement?.Name)));
        Assert.Same(fighter, changed.Underneath);

        var animator = Place(changed);
        animator.Advance(0);
        Assert.Equal(2, animator.GetState().Length);
        changed["Idle"] = null;
        Assert.Equal(1, animator.GetState().Length);
    }

    [Fact]
    public void BehavioursHearOfStatesAndOfGroupsOfStates()
    {
        var idleBreaks = new IdleBreakStateMachine
        {
            BreakIndexName = "Break", BreakCount = 3, ResetPlayActionParamenter = true, PlayActionName = "Act",
        };
        var animator = Place(new AnimatorController("Idler",
        [
            new AnimatorLayer("Body",
            [
                new("Idle", "Idle", Behaviours: [new DecrementIntOnEnter("Rounds")]), new("Yawn", "Yawn", Machine: "Breaks"),
                new("Stretch", "Yawn", Machine: "Breaks", Behaviours: [new SetParameterFloatOnStateExit("Speed", 2)]),
                new("Gone", "", Behaviours: [new SetInactiveOnStateEnter()]),
            ], [new("Idle", "Yawn", [new("Act")])], [new AnimatorMachine("Breaks", [idleBreaks])]),
        ], []) { Defaults = new Dictionary<string, float> { ["Break"] = 2 } });
        Assert.Equal(-1, animator.GetInteger("Rounds"));

        animator.SetBool("Act", true);
        bench.Frames();
        animator.Play("Stretch");
        Assert.Equal((0, true), (animator.GetInteger("Break"), animator.GetBool("Act")));
        animator.Play("Idle");
        Assert.Equal((false, 2, -2), (animator.GetBool("Act"), animator.GetFloat("Speed"), animator.GetInteger("Rounds")));
        animator.Play("Gone");
        Assert.False(animator.Object.ActiveSelf);
    }

    [Fact]
    public void AFigureThatWasSwitchedOffBeginsAnewAndKeepsItsParameters()
    {
        var animator = Place(Fighter(Clip("Attack", 10)));
        animator.SetInteger("Health", 3);
        animator.SetTrigger("Attack");
        bench.Frames();
        animator.Enabled = false;
        animator.Enabled = true;
        Assert.True(animator.GetState().IsName("Attack"));
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        bench.Frames();
        Assert.Equal(("Idle", 3), (animator.GetState().Name, animator.GetInteger("Health")));
        Assert.InRange(animator.GetState().NormalizedTime, 0.05f, 0.15f);
    }

    [Fact]
    public void AWeaponInTheHandMovesByItsOwnAnimator()
    {
        var figure = new SceneObject("Figure")
        {
            new SceneObject("Hand") { new SceneObject("Arm") { new Animator() } }, new Animator { Controller = Fighter() },
        }.Awaken();
        bench.Frames();
        Assert.Equal(Vector3.Zero, figure.Transform.GetChild(0).GetChild(0).LocalPosition);
    }

    [Fact]
    public void WhatTheControllerDoesNotKnowIsPassedOver()
    {
        var animator = Place(Fighter());
        animator.Play("Dance");
        animator.CrossFade("Dance", 0.1f, 4);
        bench.Frames();
        Assert.Equal(("Idle", -1, ""), (animator.GetState().Name, animator.GetLayerIndex("Mood"), animator.GetState(3).Name));
        Assert.Empty(bench.Errors);
    }

    class Hearer(List<string> diary) : Component
    {
        protected void First() => diary.Add("First");
        protected void Middle() => diary.Add("Middle");
        protected void Last() => diary.Add("Last");
    }

    sealed class ArgumentHearer : Component
    {
        public float Strength { get; private set; }
        public int Number { get; private set; }
        public string? Words { get; private set; }
        public ClipEvent Record { get; private set; }

        void Shake(float strength) => Strength = strength;
        void Woosh(int number) => Number = number;
        void Vox(string words) => Words = words;
        void Launch(ClipEvent record) => Record = record;
    }
}
