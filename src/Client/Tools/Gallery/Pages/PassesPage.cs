namespace Ostrevan.Client.Tools.Gallery;

/// <summary>The levels of a quest pass that everybody has, and of the best one. A press collects.</summary>
static class PassesPage
{
    public static SceneObject Build() => Kit.Halves(
        Build("For everybody", new() { ["CollectedFlags0"] = 0b11 }),
        Build("The best pass", new()
        {
            ["BattlePassType"] = (int)BattlePassType.PremiumPlus, ["CollectedFlags0"] = 0b111, ["CollectedFlagsDoubled0"] = 0b1,
            ["CollectedFlagsPremium0"] = 0b11, ["CollectedFlagsPremiumDoubled0"] = 0b1,
        }));

    static SceneObject Build(string name, Dictionary<string, int> values)
    {
        const int Level = 4;
        var pass = (BattlePassResource)WrappedResource.Create(new Resource(ResourceCache.TypeHash["BattlePass"]))!;
        values["Horns"] = Level * GameVariables.Inst.HornsPerBattlePassLevel;
        foreach (var (value, amount) in values) pass.CreateIntField(ResourceCache.TypeHash[value], amount);
        var list = Kit.List(new Track(pass));
        // One line leads through all of them.
        list.Spacing = 0;
        return Kit.Panel(Kit.Heading(name), Kit.Divider(), list.Object.Growing());
    }

    sealed class Track(BattlePassResource pass) : IListSource
    {
        public int GetNumberOfCells(ListView list) => GameVariables.Inst.MaxBattlePassLevel;

        public float GetCellViewSize(ListView list, int dataIndex) =>
            QuestPassRewardGroupDisplay.Template.PrototypeComponent.Rectangle!.SizeDelta.Y;

        public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
        {
            var row = list.TakeCell(QuestPassRewardGroupDisplay.Template);
            var level = dataIndex + 1;
            row.Initialise((collected, isPremium) =>
            {
                foreach (var flags in (string[])["0", "Doubled0"])
                    Set((isPremium ? "CollectedFlagsPremium" : "CollectedFlags") + flags, collected - 1);
                list.ReloadInPlace();
            });
            row.SetData(level, pass, new ChangeIntAdd("Coin", level * 500), new ChangeIntAdd("Gem", 40));
            return row;
        }

        void Set(string flags, int flag)
        {
            var hash = ResourceCache.TypeHash[flags];
            (pass.GetIntField(hash) ?? pass.CreateIntField(hash, 0)).Value |= 1 << flag;
        }
    }
}
