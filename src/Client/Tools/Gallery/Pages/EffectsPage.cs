using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Every spell as it is seen in battle, and the light, numbers and words that fly over it.</summary>
sealed class EffectsPage : VyrnBehaviour
{
    static readonly (string Icon, ElementType Element)[] elements =
    [
        ("ice", ElementType.Ice), ("poison", ElementType.Poison), ("fire", ElementType.Fire), ("light", ElementType.Light),
        ("dark", ElementType.Dark),
    ];

    static readonly string[] casts =
    [
        "HeavyStrike", "HeavyLance", "DoubleStrike", "CursedStrike", "Storm", "Thunder", "Leech", "Curse", "Mend", "Ward", "Bless", "Power",
        "Burst",
    ];

    readonly BattleEffects effects = new();
    readonly RectTransform air = new();
    readonly Dictionary<EffectsActor, StatusEffectObject> statuses = [];
    readonly string[] statusEffects = [.. StatusLooks.Ids];
    int nextStatus;
    DioramaView view = null!;
    EffectsActor hero = null!;
    ElementType element = ElementType.Fire;

    public static SceneObject Build()
    {
        var page = new EffectsPage();
        return new SceneObject("Effects", new RectTransform())
        {
            page,
            new SceneObject("Air", page.air.Stretch()),
            Row(0, [.. elements.Select(page.ElementButton)]),
            Row(84, [.. casts.Take(7).Select(page.CastButton)]), Row(164, [.. casts.Skip(7).Select(page.CastButton)]),
            Row(244, Kit.Button("Trails", page.Fly), Kit.Button("Flares", page.Flare), Kit.Button("Numbers", page.Count),
                Kit.Button("Words", page.Call),
                Kit.Button("Statuses", page.Bless)),
        };
    }

    static SceneObject Row(float margin, params SceneObject[] parts) => new SceneObject("Row",
        new RectTransform { SizeDelta = new Vector2(0, 72) })
    {
        new HorizontalGroup { Spacing = 10, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter }, parts,
    }.AtBottom(margin);

    SceneObject ElementButton((string Icon, ElementType Element) entry) =>
        Kit.IconButton($"SA_ElementTypes[{entry.Icon}]", () => element = entry.Element, 72);

    SceneObject CastButton(string name) => Kit.Button(name, () => Cast(name));

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, 3.4f);
        view.Diorama.AddGroupView(5.4f);
        hero = view.Diorama.Hero.Object.AddComponent(new EffectsActor());
        hero.Opponent = view.Diorama.Villain.Object.AddComponent(new EffectsActor { Opponent = hero });
        Cast("Thunder");
        Fly();
        Count();
    }

    protected override void OnDestroyed()
    {
        view.Object.Destroy();
        ObjectPoolController.DestroyPool([.. effects.PooledEffects, .. effects.PooledTexts]);
        base.OnDestroyed();
    }

    void Cast(string name)
    {
        var spell = new SOSpellEffectData { PrimaryElement = element, SpellBeginEffect = "Gather", SpellCastEffect = name };
        hero.Spell = spell;
        MecUtility.DoActionWhenDone(this, spell.LoadAssetsAsync(), () =>
        {
            spell.ApplySpellEffects(SpellEventType.Begin, hero);
            MecUtility.DoActionAfterDelay(this, 0.6f, () => spell.ApplySpellEffects(SpellEventType.Cast, hero));
        });
    }

    /// <summary>The next two of all status effects, one on each figure.</summary>
    void Bless()
    {
        foreach (var figure in (EffectsActor[])[hero, hero.Opponent!])
        {
            if (statuses.Remove(figure, out var last)) last.Destroy(this);
            var address = AssetAddressUtility.StatusEffectEffect(statusEffects[nextStatus++ % statusEffects.Length]);
            ClientAssetManager.Inst.BeginInstantiatePrefab(address, effect =>
            {
                statuses[figure] = effect!.GetComponent<StatusEffectObject>()!;
                statuses[figure].PositionEffect(figure);
            }, this);
        }
    }

    void Fly()
    {
        Template[] trails = [.. effects.PlayerManaTrailEffectPrefabs, .. effects.PlayerElementalDamageTrailEffectPrefabs];
        for (var i = 0; i < trails.Length; i++)
        {
            var x = (i - trails.Length / 2f) * 70;
            var bow = i % 2 == 0 ? 0.4f : -0.4f;
            var way = TrailEffect.CalculateTrailData(new Vector3(x, -60, 0), new Vector3(x + 260, 330, 0), 1.2f, bow);
            Show<TrailEffect>(trails[i], default).Init(way);
        }
    }

    void Flare()
    {
        Template[] flares =
            [.. effects.PlayerManaGainedPulseEffectPrefabs, .. effects.GemExplodeEffectPrefabs, effects.ShuffleBoardEffectPrefab];
        for (var i = 0; i < flares.Length; i++) Show<ObjectLifeTime>(flares[i], new Vector3((i % 7 - 3) * 200, i / 7 * 220, 0));
    }

    void Count()
    {
        Template[] numbers =
        [
            effects.DamageDisplayPrefab, effects.CriticalDamageDisplayPrefab, effects.IneffectiveDamageDisplayPrefab,
            effects.HealingDisplayPrefab, effects.HealArmorDisplayPrefab, effects.HealResistanceDisplayPrefab,
            effects.ElementalDamageDisplayPrefab, effects.EffectiveElementalDamageDisplayPrefab,
            effects.IneffectiveElementalDamageDisplayPrefab,
        ];
        for (var i = 0; i < numbers.Length; i++)
            Show<FloatingText>(numbers[i], new Vector3((i % 3 - 1) * 330, 60 + i / 3 * 110, 0)).SetData(
                17 + 31 * i, wasBonus: false, directionStrength: 20, overrideLifeTime: 2,
                i > 5 ? AssetAddressUtility.ElementIcon(element) : "",
                i > 5 ? AssetAddressUtility.ElementFontMaterial(element) : "");
    }

    void Call()
    {
        Show<MatchCalloutEffect>(effects.MatchCalloutEffectPrefab, new Vector3(0, 300, 0)).BeginPlayEffect("Glorious!", Palette.Light, 5);
        (Template Template, string Text)[] words =
            [(effects.HeroicEffortPrefab, "Heroic effort!"), (effects.TextEffectBuffPrefab, "Ward"),
                (effects.TextEffectDebuffPrefab, "Toad")];
        for (var i = 0; i < words.Length; i++)
            Show<FloatingText>(words[i].Template, new Vector3(0, 180 - 70 * i, 0)).SetData(
                words[i].Text, wasBonus: false, directionStrength: 0);
        MecUtility.DoActionAfterDelay(this, 0.6f, () =>
            Show<FloatingText>(effects.DamageDisplayPrefab, new Vector3(300, 180, 0)).SetData(7, wasBonus: true, 0));
    }

    T Show<T>(Template template, Vector3 at) where T : Component
    {
        var shown = InstantiatePooledChild<T>(template, air);
        shown.Transform.LocalPosition = at;
        return shown;
    }
}
