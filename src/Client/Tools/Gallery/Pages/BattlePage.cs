namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Status effects as small as they get, with their turns, stacks and targets, and what help says of them.</summary>
static class BattlePage
{
    static readonly (string Id, int Turns, int Stacks)[] states =
        [("Strong", 3, 1), ("Ward", -1, 1), ("Regrowth", 12, 2), ("Poison", 2, 5), ("Stun", 1, 1), ("Burning", -1, 14)];

    public static SceneObject Build()
    {
        var all = Row();
        var small = Row(48);
        var counted = Row();
        var targets = Row();
        var effect = GameHelpTooltip.Create();
        var passive = GameHelpTooltip.Create();
        var enemy = GameHelpTooltip.Create();
        var page = Kit.Halves(
            Kit.Panel(
                Kit.Heading("Status effects"), Kit.Divider(), all, small, Kit.Note("Turns and stacks"), counted,
                Kit.Note("For whom"), targets, Kit.Spacer()),
            Kit.Panel(effect, passive, enemy, Kit.Spacer()));
        page.Add(new WhenStarted
        {
            Act = () => Engine.Current.Assets.Load<TextAsset>(AssetAddressConstants.LuaStatusEffectDictionaryAddress, scripts =>
            {
                var known = JsonUtility.DeserializeObject<Dictionary<string, string>>(scripts!.Text)!;
                var lua = new LuaManager();
                Fill(known.ToDictionary(script => script.Key, script => new BattleStatusEffect(script.Value, script.Key, lua, 1)), all,
                    small, counted, targets);
                effect.SetData(new BattleStatusEffect(known["Poison"], "Poison", lua, 1), 3, -1,
                    BattleData.BattleMod.TargetType.None, canCleanse: false);
                var character = DataManager<CharacterData>.Inst!.AllData!.First(data => !string.IsNullOrEmpty(data.MonsterAbilityFileBase));
                passive.SetAbilityData(character);
                enemy.SetCharacterData(character);
                lua.DestroyAllVMs();
                lua.CleanUp();
            }),
        });
        return page;
    }

    static void Fill(Dictionary<string, BattleStatusEffect> effects, SceneObject all, SceneObject small,
        SceneObject counted, SceneObject targets)
    {
        foreach (var id in effects.Keys)
            foreach (var row in new[] { all, small }) Add(row, id);
        foreach (var (id, turns, stacks) in states) Add(counted, id, turns, stacks);
        foreach (var target in Enum.GetValues<BattleData.BattleMod.TargetType>()) Add(targets, "Strong").SetTarget(target);

        StatusEffectIcon Add(SceneObject row, string id, int turns = -1, int stacks = 1)
        {
            var icon = (effects[id].InvokeIsDebuff() ? StatusEffectIcon.Debuff : StatusEffectIcon.Buff).Instantiate(row.Transform);
            icon.SetData(effects[id], turns, stacks, -1, updateFrame: false);
            return icon;
        }
    }

    static SceneObject Row(float size = StatusEffectIcon.Size) => new("Icons", new RectTransform())
    {
        new GridGroup { CellSize = new(size), Spacing = new(14), ChildAlignment = Anchor.UpperCenter },
    };
}
