namespace Ostrevan.Client.Tools.Gallery;

/// <summary>What surrounds the board of a battle, in all its states.</summary>
static class BattlePage
{
    static readonly (string Id, int Turns, int Stacks)[] states =
        [("Strong", 3, 1), ("Ward", -1, 1), ("Regrowth", 12, 2), ("Poison", 2, 5), ("Stun", 1, 1), ("Burning", -1, 14)];

    public static SceneObject Build()
    {
        var (all, small, counted, targets) = (Row(), Row(48), Row(), Row());
        var page = Kit.Panel(
            Kit.Heading("Status effects"), Kit.Divider(), all, small, Kit.Note("Turns and stacks"), counted, Kit.Note("For whom"), targets, Kit.Spacer());
        page.Add(new WhenStarted
        {
            Act = () => Engine.Current.Assets.Load<TextAsset>(AssetAddressConstants.LuaStatusEffectDictionaryAddress, scripts => Fill(
                JsonUtility.DeserializeObject<Dictionary<string, string>>(scripts!.Text)!, all, small, counted, targets)),
        });
        return page;
    }

    static void Fill(Dictionary<string, string> scripts, SceneObject all, SceneObject small, SceneObject counted, SceneObject targets)
    {
        var lua = new LuaManager();
        foreach (var id in scripts.Keys)
            foreach (var row in new[] { all, small }) Add(row, id);
        foreach (var (id, turns, stacks) in states) Add(counted, id, turns, stacks);
        foreach (var target in Enum.GetValues<BattleData.BattleMod.TargetType>().Skip(1)) Add(targets, "Strong").SetTarget(target);

        StatusEffectIcon Add(SceneObject row, string id, int turns = 0, int stacks = 1)
        {
            var effect = new BattleStatusEffect(scripts[id], id, lua, 1);
            var icon = (effect.InvokeIsDebuff() ? StatusEffectIcon.Debuff : StatusEffectIcon.Buff).Instantiate(row.Transform);
            icon.SetData(effect, turns, stacks, -1, updateFrame: false);
            return icon;
        }
    }

    static SceneObject Row(float size = StatusEffectIcon.Size) => new("Icons", new RectTransform())
    {
        new GridGroup { CellSize = new(size), Spacing = new(14), ChildAlignment = Anchor.UpperCenter },
    };
}
