using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class BattleCharacterTests : IDisposable
{
    const int Paladin = 1, Mercenary = 5, SquireSword = 300002, OathBlade = 300003, SmallPrint = 300011,
        ClauseNine = 300012, TollHook = 300019;
    /// <summary>Shorter than the time after which a blow counts as landed in any case.</summary>
    const int FramesOfABlow = 20;

    readonly AssetBench bench = new();

    public BattleCharacterTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    public static TheoryData<int> Weapons() =>
        [.. DataManager<ItemData>.Inst!.AllData!.OfType<WeaponData>().Where(weapon => weapon.WeaponType != WeaponType.None)
            .Select(weapon => weapon.Id)];

    [Theory]
    [MemberData(nameof(Weapons))]
    public void WhateverItHoldsAHeroStandsAndItsBlowLandsOnce(int weapon)
    {
        var fighter = Enter(Paladin);
        Equip(fighter, weapon);
        bench.Frames(10);
        Assert.True(fighter.IsPlayingIdleAnimation());
        Assert.Single(WeaponsInHand(fighter));

        var hits = 0;
        fighter.PlayAttack(() => hits++);
        bench.Frames(FramesOfABlow);
        Assert.Equal(1, hits);
        bench.Frames(20);
        Assert.Equal(1, hits);
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void WhoChangesWeaponsQuicklyHoldsOnlyTheLast()
    {
        var fighter = Enter(Paladin);
        foreach (var weapon in (int[])[OathBlade, TollHook, SquireSword, OathBlade, TollHook]) Equip(fighter, weapon);
        bench.Frames(10);
        Assert.False(fighter.IsLoading);
        Assert.StartsWith("PF_TollHook", Assert.Single(WeaponsInHand(fighter)).Object.Name, StringComparison.Ordinal);
        Equip(fighter, SmallPrint);
        Equip(fighter, SquireSword);
        bench.Frames(10);
        Assert.Equal("Sword", Assert.Single(WeaponsInHand(fighter)).Object.Name);
        Assert.Equal("AC_Battle_Heroes", fighter.CharacterAnimator.Controller!.Name);
    }

    [Fact]
    public void AStatusEffectThatComesBackWhileItsPictureLoadsIsSeenOnceAndGoesWhole()
    {
        var fighter = Enter(Paladin);
        fighter.AddStatusEffect("Poison");
        fighter.RemoveStatusEffect("Poison");
        fighter.AddStatusEffect("Poison");
        bench.Frames(10);
        var effect = Assert.Single(Seen());

        fighter.RemoveStatusEffect("Poison");
        bench.Frames((int)(10 * effect.DestroyLifeTime) + 10);
        Assert.Empty(Seen());

        IEnumerable<StatusEffectObject> Seen() => fighter.Object.GetComponentsInChildren<StatusEffectObject>(includeInactive: true);
    }

    [Theory]
    [InlineData(SmallPrint)]
    [InlineData(ClauseNine)]
    public void ABoltLeavesTheCrossbowBeforeItHitsAndGoesBackToItsPool(int crossbow)
    {
        var fighter = Enter(Mercenary);
        Equip(fighter, crossbow);
        bench.Frames(10);
        fighter.AttachProjectileRight!.Rotation = Angles.LookAlong(-Vector3.UnitX);
        var flightAtHit = new List<Vector3>();
        fighter.PlayAttack(() => flightAtHit.AddRange(Finding.FindAll<Body>().Select(bolt => bolt.Velocity)));
        bench.Frames(FramesOfABlow);
        var velocity = Assert.Single(flightAtHit);
        Assert.True(velocity.X > 10 && MathF.Abs(velocity.Z) < 0.01f, $"{velocity}");
        Assert.Empty(Finding.FindAll<Body>());
    }

    /// <summary>Clips know these names, and nothing else does.</summary>
    [Fact]
    public void ABoltIsTakenInHandThrownOrDropped()
    {
        var fighter = Enter(Mercenary);
        Equip(fighter, SmallPrint);
        bench.Frames(10);
        fighter.Object.Send("ArrowCloneEvent");
        fighter.Object.Send("ArrowCloneEvent");
        var bolt = Assert.Single(Finding.FindAll<Body>());
        Assert.Same(bolt.Object, fighter.GetProjectile());
        Assert.Equal(ColorPaletteManager.GetWeaponColorForElement(ElementType.Fire),
            bolt.Object.GetComponentInChildren<Renderer>()!.Material["_WeaponMasteryColor"]);
        fighter.Object.Send("ArrowCustomLaunchEvent", 5f);
        Assert.Equal(5, bolt.Velocity.Length(), 0.01f);
        Assert.Null(fighter.GetProjectile());
        bench.Frames(5);
        Assert.Empty(Finding.FindAll<Body>());

        fighter.Object.Send("ArrowCloneEvent");
        fighter.Object.Send("ArrowDropEvent");
        Assert.Equal(Vector3.Zero, Assert.Single(Finding.FindAll<Body>()).Velocity);
        bench.Frames(3);
        Assert.Empty(Finding.FindAll<Body>());
    }

    [Fact]
    public void WhoFallsInMidBlowHoldsNobodyUp()
    {
        var fighter = Enter(Paladin);
        bench.Frames(5);
        var hits = 0;
        var casts = 0;
        fighter.PlayAttack(() => hits++);
        fighter.PlaySpell(null, () => casts++);
        fighter.PlayDeath();
        Assert.Equal((1, 1), (hits, casts));
        bench.Frames(40);
        Assert.Equal((1, 1), (hits, casts));
        Assert.True(fighter.IsDeadAnimationComplete());
        fighter.PlayRevive();
        bench.Frames(15);
        Assert.True(fighter.IsPlayingIdleAnimation());
    }

    [Fact]
    public void WhoStrikesTwiceInARowNeedsNoSecondSwing()
    {
        var fighter = Enter(Paladin);
        bench.Frames(5);
        var hits = 0;
        fighter.PlayAttack(() => hits++);
        for (var frames = 0; hits == 0 && frames < FramesOfABlow; frames++) bench.Frames(1);
        fighter.PlayAttack(() => hits++);
        bench.Frames(4);
        Assert.Equal(2, hits);
    }

    /// <summary>The movement of the first one is not over yet.</summary>
    [Fact]
    public void OfTwoSpellsInARowBothAreHeard()
    {
        var fighter = Enter(Paladin);
        bench.Frames(5);
        var heard = new List<string>();
        bench.Engine.Audio.Posted += (name, _) => heard.Add(name);
        var casts = 0;
        fighter.PlaySpell(new SOSpellEffectData { PrimaryElement = ElementType.Fire }, () =>
            fighter.PlaySpell(new SOSpellEffectData { PrimaryElement = ElementType.Ice }, () => casts++));
        bench.Frames(40);
        Assert.Equal(1, casts);
        Assert.Equal(["Spell_Fire", "Spell_Ice"], heard.Where(static name => name.StartsWith("Spell_", StringComparison.Ordinal)));
        Assert.False(fighter.HasActiveEffects());
    }

    /// <summary>Thorns sting before the spell's movement is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWeaponGlowsAgainAfterASpellThatWasBrokenOff(bool byOwnBlow)
    {
        var fighter = Enter(Paladin);
        Equip(fighter, OathBlade);
        bench.Frames(10);
        var glow = Assert.Single(Assert.Single(WeaponsInHand(fighter)).ChildWeaponEffect!.Effects);
        var glowedAtCast = true;
        fighter.PlaySpell(null, () =>
        {
            glowedAtCast = glow.IsEmitting;
            if (byOwnBlow) fighter.PlayAttack(null);
            else fighter.PlayHit();
        });
        bench.Frames(40);
        Assert.Equal((false, true), (glowedAtCast, glow.IsEmitting));
    }

    [Fact]
    public void AWeaponShowsItsElementForAsLongAsItHasIt()
    {
        var fighter = Enter(Paladin);
        Equip(fighter, OathBlade);
        bench.Frames(10);
        var weapon = Assert.Single(WeaponsInHand(fighter));
        Assert.Equal([], Show(ElementType.None));
        // The fire comes too late.
        weapon.SetElement(ElementType.Fire);
        Assert.Equal(["flake"], Show(ElementType.Ice));
        Assert.Equal(["moon"], Show(ElementType.Dark));
        Assert.Equal([], Show(ElementType.None));

        IEnumerable<string> Show(ElementType element)
        {
            weapon.SetElement(element);
            bench.Frames(5);
            return weapon.Object.GetComponentsInChildren<WeaponMeshEffectObject>(includeInactive: true)
                .Where(effect => effect != weapon.ChildWeaponEffect).Select(effect => effect.PrefabAsset!.Name);
        }
    }

    [Fact]
    public void WhoHasBecomeAToadIsSeenAsOneThatStrikesTooAndComesBack()
    {
        var fighter = Enter(Paladin);
        bench.Frames(5);
        var body = fighter.Object.GetComponent<DissolveObject>()!;
        var weapons = fighter.WeaponAnimators.Count;
        fighter.AddStatusEffect("Toad");
        bench.Frames(10);
        fighter.PlayAttack(null);
        bench.Frames(2);
        Assert.Equal((1, "Attack"), (body.DisplayValue, fighter.WeaponAnimators[weapons].GetState().Name));

        fighter.RemoveStatusEffect("Toad");
        bench.Frames(10);
        Assert.Equal((0, weapons), (body.DisplayValue, fighter.WeaponAnimators.Count));
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void WhoWinsAsAToadCelebratesInItsOwnShape()
    {
        var fighter = Enter(Paladin);
        fighter.AddStatusEffect("Toad");
        bench.Frames(10);
        fighter.PlayVictory();
        bench.Frames(10);
        Assert.Equal(0, fighter.Object.GetComponent<DissolveObject>()!.DisplayValue);
        Assert.Empty(fighter.Object.GetComponentsInChildren<StatusEffectObject>());
    }

    [Fact]
    public void WhoFallsAsAToadDissolvesAsOne()
    {
        var fighter = Enter(Paladin);
        fighter.AddStatusEffect("Toad");
        bench.Frames(10);
        fighter.PlayDeath();
        fighter.BeginDeathDissolve();
        bench.Frames(20);
        Assert.All(fighter.Object.GetComponentsInChildren<DissolveObject>(), static body => Assert.Equal(1, body.DisplayValue));
        Assert.Equal(2, fighter.Object.GetComponentsInChildren<DissolveObject>().Count);
    }

    /// <summary>What fells somebody may leave something behind, which is there a moment later.</summary>
    [Fact]
    public void WhatComesUponTheFallenIsNotSeenBeforeTheyStandAgain()
    {
        var fighter = Enter(Paladin);
        bench.Frames(5);
        fighter.AddStatusEffect("Silence");
        fighter.PlayDeath();
        bench.Frames(10);
        var effect = Assert.Single(fighter.Object.GetComponentsInChildren<StatusEffectObject>());
        Assert.All(effect.ParticleSystems, static system => Assert.False(system.IsEmitting));
        fighter.PlayRevive();
        Assert.All(effect.ParticleSystems, static system => Assert.True(system.IsEmitting));
    }

    [Theory]
    [InlineData(0.2f, 0.8f, 0.1f, 0.2f)]
    [InlineData(0.2f, 0.8f, 0.5f, 0.5f)]
    [InlineData(0.2f, 0.8f, 0.9f, 0.8f)]
    [InlineData(1f, 0f, 0.9f, 1f)]
    public void TheWeightOfACameraTargetOnlyGrows(float from, float to, float seconds, float expected)
    {
        var group = new BattleCameraGroup { TargetGroup = new CapsuleCameraTargetGroup() };
        var target = new CharacterCameraTarget();
        new SceneObject("Cameras") { group, group.TargetGroup, new SceneObject("Target") { target } }.Awaken();
        group.SetCameraTargets([new(target, from)]);
        group.BeginBlendTargetWeight(0, to, duration: 1, delay: 0);
        bench.Frames((int)MathF.Round(seconds * 10));
        Assert.Equal(expected, group.TargetGroup.Targets![0].Weight, 0.001f);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void WhoCastsComesCloserToTheEyeAndStandsBackInItsPlace(int width, int height)
    {
        bench.Engine.Screen.Resize(width, height);
        var stage = BattleStage.Build(new RectTransform { SizeDelta = new Vector2(600) });
        stage.Object.Awaken();
        var caster = Enter(Paladin);
        caster.Transform.SetParent(stage.EnemyCharacterAnchor, keepWorldPlacement: false);
        caster.Transform.LocalPosition = BattleFighters.PlaceOf(caster);
        caster.SetUpSpellCastCameraTarget(new Template<CharacterCameraTarget>("Target", static () =>
        {
            var target = new CharacterCameraTarget();
            _ = new SceneObject("Target") { target };
            return target;
        }));
        bench.Frames(3);
        var place = caster.Transform.Position;
        var far = ToEye();
        new SpellCloseUp(stage).Begin(caster);
        bench.Frames(5);
        Assert.InRange(ToEye(), 0.85f * far, 0.95f * far);
        SpellCloseUp.End(caster);
        bench.Frames(5);
        Assert.Equal(0, Vector3.Distance(place, caster.Transform.Position), 0.001f);

        float ToEye() => Vector3.Distance(stage.LandscapeBoardCamera.Transform.Position, caster.Transform.Position);
    }

    static BattleCharacterController Enter(int hero)
    {
        var address = AssetAddressUtility.CharacterPrefab(DataManager<CharacterData>.Get(hero)!.FileBase);
        var model = Engine.Current.Assets.Hold<Template>(address)!.Instantiate();
        var fighter = model.AddComponent<BattleCharacterController>();
        fighter.InitialiseCharacter(model, hero);
        return fighter;
    }

    static void Equip(BattleCharacterController fighter, int weapon) =>
        fighter.SetWeapon(weapon, rarity: 2, ElementType.Fire, weaponResourceId: weapon, force: false, useAnimationOverrides: false);

    static IEnumerable<WeaponAnimationData> WeaponsInHand(BattleCharacterController fighter) =>
        fighter.AttachHandRight!.GetChildren<WeaponAnimationData>(recursive: true).Where(weapon => weapon.Object.ActiveInHierarchy);
}
