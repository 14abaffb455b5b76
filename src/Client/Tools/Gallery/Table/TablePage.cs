using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A battle as it will look: gems fill spells, spells fly across the table.</summary>
sealed class TablePage : Component
{
    static readonly Template<TrailEffect> flights = new("Flight", () => Kit.Flight());

    readonly Plate hero = new() { MostLife = 120 }, villain = new() { MostLife = 180 };
    readonly RectTransform effects = new RectTransform().Stretch();
    SpellCard[] spells = [];
    SceneObject board = null!, cards = null!;
    DioramaView view = null!;
    VirtualCamera camera = null!;

    public static SceneObject Build()
    {
        var page = new TablePage();
        page.spells =
        [
            page.Card("Frost Lance", "ice", Magic.Ice, 12), page.Card("Mending Root", "poison", Magic.Poison, 9),
            page.Card("Ember Cut", "fire", Magic.Fire, 10),
            page.Card("Daybreak", "light", Magic.Light, 14), page.Card("Hush", "dark", Magic.Dark, 8),
        ];
        int[] gathered = [9, 9, 4, 7, 8];
        page.board = new GemBoard { Burst = page.Collect }.Build();
        page.cards = new SceneObject("Spells", new RectTransform { SizeDelta = new Vector2(5 * (SpellCard.Width + 12), SpellCard.Height) })
        {
            new HorizontalGroup { Spacing = 12, ControlsSizes = false, ChildAlignment = Anchor.MiddleCenter },
            page.spells.Select((spell, i) => spell.Build(gathered[i])),
        };
        return new SceneObject("Table", new RectTransform())
        {
            page,
            Plate.Build(page.hero, "aldra", "Aldra", 12, isMirrored: false).Placed(new Vector2(0, 1)),
            Plate.Build(page.villain, "tusk", "Tusk the Loud", 13, isMirrored: true).Placed(Vector2.One),
            page.board, page.cards,
            Kit.CallToAction("Strike", page.Strike).Object.Placed(new Vector2(1, 0)),
            new SceneObject("Effects", page.effects),
        };
    }

    SpellCard Card(string name, string gem, Magic magic, int cost) => new() { Name = name, Gem = gem, Magic = magic, Cost = cost, Cast = Cast };

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, 4.7f);
        camera = view.Diorama.AddGroupView(6.6f);
        view.Diorama.Villain.Hurt += (_, magic) => Wound(villain, view.Diorama.Villain, magic);
        view.Diorama.Hero.Hurt += (_, magic) => Wound(hero, view.Diorama.Hero, magic);
        Arrange();
    }

    protected override void OnDestroyed()
    {
        ObjectPoolController.DestroyPool(flights);
        view.Object.Destroy();
    }

    protected override void OnRectangleChanged()
    {
        if (camera != null) Arrange();
    }

    /// <summary>On an upright window the figures stand above the board, on a wide one beside it.</summary>
    void Arrange()
    {
        var isWide = Rectangle!.Width > Rectangle.Height;
        var framing = (FramingBody)camera.Body!;
        (framing.GroupShare, framing.ScreenY) = isWide ? (0.9f, 0.6f) : (0.95f, 0.34f);
        cards.Placed(new Vector2(0.5f, 0), new Vector2(0, isWide ? 0 : 110));
        board.Placed(new Vector2(0.5f, isWide ? 1 : 0), new Vector2(0, isWide ? -48 : 350));
    }

    void Strike()
    {
        Engine.Audio.Post("Hero_Attack");
        view.Diorama.Hero.Strike();
    }

    void Cast(SpellCard spell)
    {
        Engine.Audio.Post("Hero_Spell");
        view.Diorama.Hero.Cast(spell.Magic);
    }

    void Wound(Plate plate, Fighter fighter, Magic? magic)
    {
        var points = Random.Shared.Next(14, 38);
        plate.Lose(points);
        view.Show(fighter, $"−{points}", magic?.Bright ?? Palette.Cream);
    }

    /// <summary>Skulls strike; every other gem flies to the spell of its colour.</summary>
    void Collect(string gem, Magic magic, Vector3 place)
    {
        Engine.Audio.Post("IndGemShatter");
        var puff = Kit.Puff(magic, Random.Shared.Next(52, 66));
        puff.Transform.SetParent(effects, keepWorldPlacement: false);
        puff.Transform.Position = place;
        puff.Destroy(2);
        var spell = Array.Find(spells, card => card.Gem == gem);
        if (spell == null) Strike();
        else Fly(magic, effects.ToLocal(place), effects.ToLocal(spell.Transform.ToWorldPoint(new Vector3(0, 30, 0))), spell.Gather);
    }

    void Fly(Magic magic, Vector3 from, Vector3 to, Action onArrival)
    {
        var flight = ObjectPoolController.Instantiate(flights, effects).GetComponent<TrailEffect>()!;
        var side = Random.Shared.Next(2) * 2 - 1;
        flight.Init(magic.Color);
        flight.Init(TrailEffect.CalculateTrailData(from, to, 0.5f + 0.3f * Random.Shared.NextSingle(), side * 0.5f), onComplete: onArrival);
    }
}
