using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A battle in one of the places, as a picture to compare with: nothing on it can be played.</summary>
sealed class BattleTable : Component
{
    const int Size = 8;

    static readonly Dictionary<char, string> gems = new()
    {
        ['I'] = "ice", ['P'] = "poison", ['F'] = "fire", ['L'] = "light", ['D'] = "dark", ['S'] = "skull",
    };

    readonly RectTransform board = new();
    readonly SceneObject spells = new("Spells", new RectTransform { SizeDelta = new Vector2(5 * (SpellCard.Width + 12), SpellCard.Height) });
    readonly SceneObject end = Kit.CallToAction("End turn", static () => { }).Object;
    SceneObject[] figures = [];

    public required string Place { get; init; }
    public required Player Hero { get; init; }
    public required Player Foe { get; init; }
    public required string Gems { get; init; }

    [Template("BattleTable1")]
    static SceneObject BuildFirst() => new BattleTable
    {
        Place = "SCN_ENV_0001",
        Hero = new("Knight", "aldra", "Aldra", 12, 86, 120), Foe = new("TuskTheLoud", "tusk", "Tusk the Loud", 13, 141, 180) { Size = 0.86f, Aside = 0.16f },
        Gems = "PFISLLPI IILDFIPD DFFPIFIS FFPPFFSS PIDFSLDP PPLFIDFI LSIPDFLP DIFLPSID",
    }.Build();

    [Template("BattleTable2")]
    static SceneObject BuildSecond() => new BattleTable
    {
        Place = "SCN_ENV_0002",
        Hero = new("Paladin", "aldra", "Wilhelmina", 18, 132, 150) { Pose = ("Block", 0.45f) },
        Foe = new("Witch", "aldra", "Maud", 20, 96, 240) { Size = 1.06f, Pose = ("Spell", 0.36f), Spell = Magic.Ice },
        Gems = "LPISFLDI DIPLFIPS PFSPILID IDFLPDSF SIPFILFP FLDPISPL PSLIDFIP IPFDSLPD",
    }.Build();

    SceneObject Build()
    {
        (string Name, string Gem, Magic Magic, int Cost, int Has)[] cards =
        [
            ("Frost Lance", "ice", Magic.Ice, 12, 9), ("Mending Root", "poison", Magic.Poison, 9, 9), ("Ember Cut", "fire", Magic.Fire, 10, 4),
            ("Daybreak", "light", Magic.Light, 14, 7), ("Hush", "dark", Magic.Dark, 8, 8),
        ];
        spells.Add(new HorizontalGroup { Spacing = 12, ControlsSizes = false, ChildAlignment = Anchor.MiddleCenter });
        foreach (var card in cards)
            spells.Add(new SpellCard { Name = card.Name, Gem = card.Gem, Magic = card.Magic, Cost = card.Cost, Cast = _ => { } }.Build(card.Has));
        return new SceneObject("BattleTable", new RectTransform())
        {
            new Canvas(), this,
            new SceneObject("Frame", new RectTransform().Stretch(24, 20, 24, 24))
            {
                new SceneObject("Board", board) { BuildGems() }, Hero.BuildPlate(isMirrored: false), Foe.BuildPlate(isMirrored: true), spells, end,
            },
        };
    }

    protected override void OnStarted()
    {
        Engine.Scenes.Load(Place, SceneLoadMode.Add);
        BattleStage.Build(board).Awaken();
        figures = [AddFigure(Hero), AddFigure(Foe)];
        Arrange();
    }

    protected override void OnRectangleChanged() => Arrange();

    /// <summary>In an upright window the figures stand above the tray, in a wide one beside it.</summary>
    void Arrange()
    {
        var isWide = Rectangle!.Width > Rectangle.Height;
        board.SizeDelta = new Vector2(Size * (isWide ? 80 : 95));
        board.Object.Placed(new Vector2(0.5f, isWide ? 1 : 0), new Vector2(0, isWide ? -106 : 395));
        spells.Placed(new Vector2(0.5f, 0), new Vector2(0, isWide ? 0 : 96));
        end.Placed(new Vector2(isWide ? 1 : 0.5f, 0));
        foreach (var (i, figure) in figures.Index())
        {
            var side = 2 * i - 1;
            (figure.Transform.LocalPosition, figure.Transform.LocalAngles) = (new Vector3(side * BattleStage.Apart + (i == 0 ? Hero : Foe).Aside, 0, 0), new Vector3(0, side * 34, 0));
        }
    }

    static SceneObject AddFigure(Player player)
    {
        var placed = Engine.Current.Figures.Find("Figures/" + player.Figure)!.Instantiate();
        placed.Transform.LocalScale = new Vector3(player.Size);
        placed.Add(ContactShadow.Create());
        var animator = placed.AddComponent(new Animator { Controller = Engine.Current.Assets.Hold<AnimatorController>("AC_Battle_Heroes") });
        if (player.Pose is not var (state, share)) return placed;
        animator.Play(state, normalizedTime: share);
        animator.Speed = 0;
        if (player.Spell != null && placed.Transform.GetChildWithTag("AnimRightAttach") is { } hand)
        {
            var charge = Kit.Charge(player.Spell, 60, size: 1.7f);
            charge.Transform.SetParent(hand, keepWorldPlacement: false);
            charge.Transform.LocalPosition = new Vector3(0, 0.25f, 0);
        }
        return placed;
    }

    IEnumerable<SceneObject> BuildGems()
    {
        foreach (var (y, row) in Gems.Split(' ').Index())
            foreach (var (x, gem) in row.Index())
            {
                var place = new RectTransform { AnchorMin = new Vector2(x, Size - 1 - y) / Size, AnchorMax = new Vector2(x + 1, Size - y) / Size, SizeDelta = Vector2.One };
                yield return new SceneObject("Gem", place) { new Image { Sprite = Kit.Sprite($"SA_ElementTypes[{gems[gem]}]"), RaycastTarget = false } };
            }
    }

    internal sealed record Player(string Figure, string Portrait, string Name, int Level, int Life, int Most)
    {
        public float Size { get; init; } = 1.1f;
        /// <summary>For those whose weapon needs room.</summary>
        public float Aside { get; init; }

        /// <summary>A moment of one of the moves; without one, they wait for their turn.</summary>
        public (string State, float Share)? Pose { get; init; }
        public Magic? Spell { get; init; }

        public SceneObject BuildPlate(bool isMirrored) =>
            Plate.Build(new Plate { MostLife = Most, Life = Life }, Portrait, Name, Level, isMirrored).Placed(new Vector2(isMirrored ? 1 : 0, 1));
    }
}
