using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The effects on a fighter, and what an enemy can do by itself. Every icon explains itself.</summary>
public sealed class StatusEffectRow : VyrnBehaviour
{
    const float Spacing = 8;

    readonly Dictionary<string, StatusEffectIcon> icons = [];

    /// <summary>Of gems. Those that count for a rule stand beside its icon.</summary>
    readonly SceneObject[] colors = [.. GemModel.Kinds.Take((int)GemColor.ManaGemTypeCount).Select(static gem =>
        Kit.Icon($"SA_ElementTypes[{gem.Picture}]", StatusEffectIcon.Size).Object)];
    PuzzleCharacter? shown;

    public required BattleHelp Help { get; init; }
    public required bool IsOfEnemy { get; init; }

    /// <summary>An enemy's sign stands here and not among the others.</summary>
    public ThreatCard? Threat { get; init; }

    /// <summary>Takes the fighter and the id of the effect that has been pressed.</summary>
    public Action<PuzzleCharacter, string>? OnSelected { get; set; }

    /// <summary>By the id of the effect, or the name of the ability.</summary>
    public IReadOnlyDictionary<string, StatusEffectIcon> Icons => icons;

    public SceneObject Build()
    {
        foreach (var gem in colors) gem.SetActive(false);
        return new SceneObject("StatusEffects", new RectTransform())
        {
            this,
            new GridGroup
            {
                CellSize = new Vector2(StatusEffectIcon.Size), Spacing = new Vector2(Spacing),
                ChildAlignment = IsOfEnemy ? Anchor.UpperRight : Anchor.UpperLeft,
                Padding = new Padding(Threat == null ? 0 : ThreatCard.Width + Spacing, 0, 0, 0),
            },
            colors,
        };
    }

    /// <summary>Adds, renews and removes icons until they tell what the fighter has.</summary>
    public void Show(PuzzleCharacter fighter)
    {
        if (fighter != shown) Clear();
        shown = fighter;
        var ability = fighter.CharacterProgress!.MonsterAbilityFileBase ?? "";
        foreach (var gone in icons.Keys.Where(id => id != ability && !fighter.HasStatusEffect(id)).ToArray()) Remove(gone);
        if (ability != "" && !icons.ContainsKey(ability)) AddPassive(ability, fighter);
        List<int> counting = [];
        fighter.DoActionOnStatusEffects((effect, stackCount, elementIndex) =>
        {
            if (!effect.InvokeShowIconInBattle()) return;
            Show(effect, fighter, stackCount, elementIndex);
            if (effect.InvokeGetColors(stackCount) is not { Length: > 0 } found) return;
            icons[effect.Id].Transform.SetAsFirst();
            counting.AddRange(found);
        });
        foreach (var (color, gem) in colors.Index()) gem.SetActive(counting.Contains(color));
    }

    void Show(BattleStatusEffect effect, PuzzleCharacter fighter, int stackCount, int elementIndex)
    {
        if (!icons.TryGetValue(effect.Id, out var icon))
        {
            icon = Add(
                effect.Id, effect.InvokeIsDebuff() ? StatusEffectIcon.Debuff : StatusEffectIcon.Buff,
                IsThreat(effect) ? Threat!.IconPlace : Transform);
            Help.Explain(icon.Button, effect, elementIndex, fighter.CurrentStatusEffects[effect.Id].CanCleanse(), IsOfEnemy);
            if (OnSelected is { } select) icon.Button.Clicked = () => select(fighter, effect.Id);
        }
        icon.SetData(effect, effect.CountTurns(fighter), stackCount, elementIndex, updateFrame: false);
        if (IsThreat(effect) && !fighter.IsDead) Threat!.Show(effect, stackCount);
    }

    /// <summary>What an enemy threatens with depends on all that a move may change, such as the gems on the board.</summary>
    public void RefreshThreat() => shown?.DoActionOnStatusEffects((effect, stackCount, _) =>
    {
        if (effect.Id == Threat?.ShownId) Threat.Show(effect, stackCount);
    });

    bool IsThreat(BattleStatusEffect effect) => Threat != null && !effect.InvokeIsDebuff() && effect.GetCall(stacks: 1) != null;

    void AddPassive(string ability, PuzzleCharacter enemy)
    {
        var icon = Add(ability, StatusEffectIcon.Passive, Transform);
        icon.Icon.SetImageAddress(AssetAddressUtility.PassiveAbilityIcon(
            DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)!.MonsterAbilityIconFileBase));
        icon.UpdateTurnsRemaining(-1);
        icon.UpdateStackCount(0);
        Help.ExplainPassive(icon.Button, enemy);
    }

    StatusEffectIcon Add(string id, Template<StatusEffectIcon> template, Transform place) =>
        icons[id] = ObjectPoolController.Instantiate(template, place).GetComponent<StatusEffectIcon>()!;

    void Remove(string id)
    {
        if (id == Threat?.ShownId) Threat.Hide();
        if (!icons.Remove(id, out var icon) || !icon.Exists()) return;
        icon.Button.OnEnter = null;
        icon.Button.OnExit = null;
        icon.Button.OnDown = null;
        icon.Button.OnUp = null;
        icon.Button.Clicked = null;
        ObjectPoolController.Destroy(icon.Object);
    }

    void Clear()
    {
        foreach (var id in icons.Keys.ToArray()) Remove(id);
    }

    protected override void OnDestroyed()
    {
        Clear();
        base.OnDestroyed();
    }
}
