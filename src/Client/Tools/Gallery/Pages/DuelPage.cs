using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A figure with any weapon against one that carries a candle: blows, arrows and spells without a battle.</summary>
sealed class DuelPage : Component
{
    const float Apart = 1.9f, Turn = 87;
    const int Lives = 6;

    static readonly Template arrow = new("Arrow", static () => AsMissile(Engine.Current.Figures.Find("Weapons/Bolt")!.Build())),
        fireball = new("Fireball", static () => AsMissile(Kit.Comet(Magic.Fire, 0.4f))),
        muzzle = new("Muzzle", static () => Kit.Impact(Magic.Fire, 0.4f)),
        rings = new("Rings", static () => Passing(Kit.Charge(Magic.Fire, 0.6f))),
        glow = new("Glow", BuildGlow), candle = new("Candle", BuildCandle),
        light = new("Light", static () => new SceneObject("Light") { new Light { Color = Magic.Fire.Bright, Range = 4 } });

    readonly Template?[] weapons = [.. Enumerable.Range(0, (int)WeaponType.Orb + 1).Select(static type => FindWeapon((WeaponType)type))];
    readonly WaitForAnimatorState move = new();
    readonly CycleValueInt choice = new();
    readonly Label weaponName = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
    readonly CanvasGroup moves = new();
    WeaponType[] types = [];
    DioramaView view = null!;
    Animator hero = null!, villain = null!;
    AttachWeapon? fighter;

    public static SceneObject Build()
    {
        var page = new DuelPage();
        var moves = Row(0, Kit.Button("Strike", () => page.Move("Attack")), Kit.Button("Cast", () => page.Move("Spell")),
            Kit.Button("Other hand", () => page.villain.SetBool("Mirror", !page.villain.GetBool("Mirror"))));
        moves.Add(page.moves);
        return new SceneObject("Duel", new RectTransform())
        {
            page, page.choice,
            Row(96, Kit.Button("Before", page.choice.DecrementValue), page.weaponName.Object.Sized(width: 260),
                Kit.Button("Next", page.choice.IncrementValue), Kit.Button("Once more", page.Begin)),
            moves,
        };
    }

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, Apart);
        view.Diorama.AddGroupView(6.4f);
        (hero, villain) = (TakeOver(view.Diorama.Hero, -Turn), TakeOver(view.Diorama.Villain, Turn));
        villain.Object.Add(new MirrorProp
        {
            Prop = candle, PropAttach = Hand(villain, ClientConstants.AnimTagLeftAttach),
            PropMirrorAttach = Hand(villain, ClientConstants.AnimTagRightAttach),
        });
        move.Animator = hero;
        move.OnStateIdle = () => moves.Interactable = true;
        hero.Object.Add(move);
        types = [WeaponType.None, .. Enum.GetValues<WeaponType>().Where(type => weapons.ElementAtOrDefault((int)type) != null)];
        choice.OnValueChanged += _ => Arm();
        choice.Init(Array.IndexOf(types, WeaponType.Longsword), types.Length, 0);
        Begin();
    }

    protected override void OnDestroyed() => view.Object.Destroy();

    /// <summary>Their movements are to tell nobody else.</summary>
    static Animator TakeOver(Fighter figure, float turn)
    {
        figure.Transform.LocalAngles = new Vector3(0, turn, 0);
        figure.Object.Destroy(figure);
        return figure.Object.GetComponent<Animator>()!;
    }

    static Transform Hand(Animator figure, string tag) => figure.Transform.GetChildWithTag(tag)!;

    void Begin()
    {
        if (fighter.Exists()) hero.Object.Destroy(fighter);
        moves.Interactable = true;
        hero.SetBool("Victory", false);
        if (villain.GetInteger("Health") == 0) villain.SetTrigger("Resurrect");
        villain.SetInteger("Health", Lives);
        fighter = new AttachWeapon
        {
            Opponent = villain.Object, HealthStart = Lives, HitChance = 0.75f, WeaponObjects = weapons, Arrow = arrow,
            AttachHandLeft = Hand(hero, ClientConstants.AnimTagLeftAttach),
            AttachHandRight = Hand(hero, ClientConstants.AnimTagRightAttach),
            SpellProjectile = fireball, SpellWeapon = glow, SpellRings = rings, SpellMuzzle = muzzle, SpellLight = light,
        };
        hero.Object.Add(fighter);
        Arm();
    }

    void Arm()
    {
        var type = types.ElementAtOrDefault(choice.Value);
        (fighter!.WeaponType, weaponName.Text) = (type, type == WeaponType.None ? "No weapon" : $"{type}");
        var usual = AssetAddressConstants.AC_Battle_Hero;
        var special = $"{AssetAddressConstants.AC_Battle_Hero}_{type.AsWeaponGroupType()}";
        hero.Controller = Engine.Assets.Hold<AnimatorController>(Engine.Assets.Exists<AnimatorController>(special) ? special : usual);
    }

    void Move(string trigger)
    {
        moves.Interactable = false;
        hero.SetTrigger(trigger);
        move.StateName = trigger;
        move.Activate();
    }

    /// <summary>The first one of its type that has a model.</summary>
    static Template? FindWeapon(WeaponType type) => (DataManager<ItemData>.Inst?.AllData ?? []).OfType<WeaponData>()
        .Where(weapon => weapon.Type == GearType.Weapon && weapon.WeaponType == type).Select(AddressOf)
        .Where(Engine.Assets.Exists<Template>).Select(Engine.Assets.Hold<Template>).FirstOrDefault();

    static string AddressOf(WeaponData weapon) => AssetAddressUtility.WeaponPrefab(weapon);

    static SceneObject AsMissile(SceneObject missile)
    {
        missile.Add(new Body { LayerMask = 1 << Diorama.FigureLayer });
        return Passing(missile);
    }

    static SceneObject Passing(SceneObject effect)
    {
        effect.Add(new ObjectLifeTime { LifeTime = 1 });
        return effect;
    }

    static SceneObject BuildGlow() => Kit.Particles("Glow", new ParticleSystem
    {
        Loops = true, Rate = 60, StartLifetime = (0.3f, 0.7f), StartSpeed = (0.1f, 0.4f), StartSize = (0.1f, 0.3f),
        StartColor = Magic.Fire.Bright,
    }, Kit.EffectMaterial("soft"));

    /// <summary>Held away from the arm that hangs down.</summary>
    static SceneObject BuildCandle()
    {
        var held = Engine.Current.Figures.Find("Scenery/candle")!.Build();
        held.Transform.LocalScale = new Vector3(0.4f);
        held.Transform.LocalPosition = new Vector3(0, 0, -0.1f);
        held.Transform.LocalAngles = new Vector3(-60, 0, 0);
        return new SceneObject("Held") { held };
    }

    static SceneObject Row(float margin, params SceneObject[] parts) => new SceneObject("Row",
        new RectTransform { SizeDelta = new Vector2(0, 76) })
    {
        new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, parts,
    }.AtBottom(margin);
}
