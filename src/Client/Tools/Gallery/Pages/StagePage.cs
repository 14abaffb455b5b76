using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A camera that flies between two figures, spells that fly between them too, and what they say when they are tapped.</summary>
sealed class StagePage : Component
{
    static readonly (string Icon, Magic Magic)[] spells =
    [
        ("ice", Magic.Ice), ("poison", Magic.Poison), ("fire", Magic.Fire), ("light", Magic.Light), ("dark", Magic.Dark),
        ("skull", Magic.Bone),
    ];

    static readonly Dictionary<string, string[]> remarks = new()
    {
        ["Aldra"] = ["Careful. The crest is new.", "I was standing at attention. Mostly.", "Yes, this is my heroic side. Both are."],
        ["Tusk"] = ["Nobody taps a troll. Nobody asks, either.", "The bridge is closed. The poking is, too.",
            "One more of those and there will be a toll."],
    };

    readonly Dictionary<string, int> tapped = [];
    DioramaView view = null!;
    VirtualCamera[] views = [];
    bool villainIsNext;

    public static SceneObject Build()
    {
        var page = new StagePage();
        var group = new ToggleGroup();
        return new SceneObject("Stage", new RectTransform())
        {
            page, group,
            new SceneObject("Spells", new RectTransform { SizeDelta = new Vector2(0, 88) })
            {
                new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter },
                spells.Select(spell => (SceneObject)Kit.IconButton($"SA_ElementTypes[{spell.Icon}]", () => page.Cast(spell.Magic), 84)),
            }.AtBottom(96),
            new SceneObject("Views", new RectTransform { SizeDelta = new Vector2(0, 76) })
            {
                new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter },
                Kit.Button("Aldra", () => page.Look(1)), Kit.Button("Both", () => page.Look(0)),
                Kit.Button("Tusk", () => page.Look(2)),
            }.AtBottom(0),
        };
    }

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, 3.4f);
        var diorama = view.Diorama;
        views =
        [
            diorama.AddGroupView(5.4f),
            diorama.AddView("Aldra", diorama.Hero.Head, new Vector3(2.2f, 0.5f, -5.4f), 34),
            diorama.AddView("Tusk", diorama.Villain.Head, new Vector3(-2.4f, 0.6f, -6), 36),
        ];
        foreach (var fighter in (Fighter[])[diorama.Hero, diorama.Villain])
        {
            fighter.Tapped += Answer;
            fighter.Hurt += (hurt, magic) => view.Show(hurt, $"−{Random.Shared.Next(12, 40)}", magic?.Bright ?? Palette.Cream);
        }
    }

    protected override void OnDestroyed() => view.Object.Destroy();

    void Look(int chosen)
    {
        for (var i = 0; i < views.Length; i++) views[i].Priority = i == chosen ? 20 : 0;
    }

    void Cast(Magic magic)
    {
        var caster = villainIsNext ? view.Diorama.Villain : view.Diorama.Hero;
        villainIsNext = !villainIsNext;
        caster.Cast(magic);
    }

    void Answer(Fighter fighter)
    {
        var count = tapped[fighter.Name] = tapped.GetValueOrDefault(fighter.Name, -1) + 1;
        var lines = remarks[fighter.Name];
        view.Say(fighter, lines[count % lines.Length]);
    }
}
