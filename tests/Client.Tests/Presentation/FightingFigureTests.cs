using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>Figures that fight outside of battles, as their movements say.</summary>
public sealed class FightingFigureTests : IDisposable
{
    static readonly Template arrow = new("Arrow", static () => new SceneObject("Arrow") { new Body() });

    readonly AssetBench bench = new();
    readonly Transform left = new(), right = new();
    readonly Animator player = new(), opponent = new();

    public FightingFigureTests()
    {
        opponent.SetInteger("Health", 3);
        new SceneObject("Villain") { opponent }.Awaken();
    }

    public void Dispose() => bench.Dispose();

    AttachWeapon Arm(WeaponType type, float hitChance = 1)
    {
        var weapons = new Template?[(int)WeaponType.Orb + 1];
        weapons[(int)WeaponType.Dagger] = Weapon("Dagger", WeaponAnimationData.WieldType.Dual);
        weapons[(int)WeaponType.Bow] = Weapon("Bow", WeaponAnimationData.WieldType.Left);
        var fighter = new AttachWeapon
        {
            Opponent = opponent.Object, HealthStart = 3, HitChance = hitChance, WeaponType = type, WeaponObjects = weapons,
            AttachHandLeft = left, AttachHandRight = right, Arrow = arrow, SpellProjectile = arrow,
        };
        new SceneObject("Hero") { player, fighter, new SceneObject("Left", left), new SceneObject("Right", right) }.Awaken();
        bench.Frames(2);
        return fighter;
    }

    static Template Weapon(string name, WeaponAnimationData.WieldType wield) =>
        new(name, () => new SceneObject(name) { new WeaponAnimationData { Wield = wield } });

    [Fact]
    public void AnotherWeaponTakesThePlaceOfTheFirst()
    {
        var fighter = Arm(WeaponType.Dagger);
        Assert.Equal((1, 1), (left.ChildCount, right.ChildCount));
        fighter.WeaponType = WeaponType.Bow;
        bench.Frames(1);
        Assert.Equal(("Bow(Clone)", 0), (left.GetChild(0).Object.Name, right.ChildCount));
        fighter.WeaponType = WeaponType.None;
        bench.Frames(1);
        Assert.Equal(0, left.ChildCount);
    }

    /// <summary>Two hands that cast would otherwise hurt it past its end, and it would never fall.</summary>
    [Theory]
    [InlineData("HitEvent", 3, 1)]
    [InlineData("SpellCastEvent", 2, 1)]
    [InlineData("HitEvent", 9, 0)]
    public void WhoIsHitOftenEnoughFalls(string movement, int times, float hitChance)
    {
        var fighter = Arm(WeaponType.Dagger, hitChance);
        for (var i = 0; i < times; i++)
        {
            Assert.False(player.GetBool("Victory"));
            fighter.Object.Send(movement);
            bench.Frames(1);
        }
        Assert.Equal((hitChance > 0 ? 0 : 3, hitChance > 0), (fighter.HealthCurrent, player.GetBool("Victory")));
    }

    [Fact]
    public void AnArrowFliesWhereTheFigureLooks()
    {
        var fighter = Arm(WeaponType.Bow);
        fighter.Object.Send("ArrowCloneEvent");
        var flying = right.GetChild(0);
        fighter.Object.Send("ArrowLaunchEvent", new ClipEvent(0, "ArrowLaunchEvent", Float: 26));
        bench.Frames(1);
        Assert.Equal((null, true), (flying.Parent, flying.Position.Z < 0));
        bench.Frames(30);
        Assert.False(flying.Exists());
    }

    [Fact]
    public void AThingChangesHands()
    {
        var cup = new Template("Cup", static () => new SceneObject("Cup"));
        var prop = new MirrorProp { Prop = cup, PropAttach = left, PropMirrorAttach = right };
        new SceneObject("Guest") { player, prop, new SceneObject("Left", left), new SceneObject("Right", right) }.Awaken();
        bench.Frames(1);
        Assert.Equal(left, prop.PropClone!.Transform.Parent);
        player.SetBool("Mirror", true);
        bench.Frames(1);
        Assert.Equal(right, prop.PropClone.Transform.Parent);
    }

    [Theory]
    [InlineData("Attack", 1)]
    [InlineData("Attack", 0.5f)]
    public void WhoWaitsForAMovementHearsOfItsEndOnce(string state, float playTime)
    {
        var heard = 0;
        player.Controller = bench.Engine.Assets.Hold<AnimatorController>(AssetAddressConstants.AC_Battle_Hero);
        var wait = new WaitForAnimatorState { Animator = player, StateName = state, PlayTime = playTime, OnStateIdle = () => heard++ };
        new SceneObject("Hero") { player, wait }.Awaken();
        player.SetTrigger("Attack");
        wait.Activate();
        bench.Frames(2);
        Assert.Equal(0, heard);
        bench.Frames(200);
        Assert.Equal(1, heard);
    }
}
