using Tabletop;
using static Ostrevan.Client.AchievementCondition;

namespace Ostrevan.Client.Tests.Platform;

public sealed class AchievementTests : IDisposable
{
    readonly SaveDataManager before = SaveDataManager.Inst;
    readonly Engine engine = new(new QuietHost());
    readonly Reports service = new();

    public AchievementTests() => SaveDataManager.Inst = new SaveDataManager(new PreferenceStore());

    public void Dispose() => SaveDataManager.Inst = before;

    /// <summary>In single precision some shares fall a whole percent short.</summary>
    [Theory]
    [InlineData(AchievementCondition.Type.Max, 100, 37, 37, false)]
    [InlineData(AchievementCondition.Type.Max, 100, 53, 52, false)]
    [InlineData(AchievementCondition.Type.Max, 100, 57, 57, false)]
    [InlineData(AchievementCondition.Type.Max, 100, 59, 58, false)]
    [InlineData(AchievementCondition.Type.Max, 100, -5, 0, false)]
    [InlineData(AchievementCondition.Type.Max, 100, 250, 100, true)]
    [InlineData(AchievementCondition.Type.Max, 0, 0, 100, true)]
    [InlineData(AchievementCondition.Type.Min, 10, 0, 100, true)]
    [InlineData(AchievementCondition.Type.Min, 10, 4, 60, true)]
    [InlineData(AchievementCondition.Type.Min, 10, 10, 0, true)]
    [InlineData(AchievementCondition.Type.Min, 10, 11, 0, false)]
    [InlineData(AchievementCondition.Type.Award, 0, 1, 100, true)]
    [InlineData(AchievementCondition.Type.Award, 0, 0, 0, false)]
    public void AReportIsMeasuredAgainstItsCondition(AchievementCondition.Type type, int threshold, int value, int progress, bool isMet)
    {
        var condition = new AchievementCondition(type, threshold);
        Assert.Equal((progress, isMet), (condition.GetCurrentProgress(value), condition.CheckCondition(value)));
    }

    [Fact]
    public void AnAchievementIsEarnedOnceAndAgainWhenThePlatformRefusesIt()
    {
        var manager = new AchievementManager(service, TWAchievements.GetAchievements());
        Assert.False(manager.UpdateAchievement(5, 5));
        Assert.True(manager.UpdateAchievement(5, 10));
        Assert.False(manager.UpdateAchievement(5, 11));
        Assert.Equal([("Own_Hero_Level_10", 50d), ("Own_Hero_Level_10", 100)], service.Progress);
        Assert.Equal(11, service.Stats["Hero_Level_Above_Level_10"]);

        service.Answers.Dequeue()(true);
        service.Answers.Dequeue()(false);
        Assert.True(manager.UpdateAchievement(5, 12));
        Assert.False(manager.UpdateAchievement(26, 1));
    }

    [Fact]
    public void SumsGrowWithEveryReport()
    {
        var sum = new BaseAchievement(0, "Sum", "", null, new AchievementCondition(AchievementCondition.Type.Sum, 10));
        var manager = new AchievementManager(service, [sum]);
        Assert.Equal([false, false, true, false], new[] { 4, 4, 4, 4 }.Select(value => manager.UpdateAchievement(0, value)));
        Assert.Equal(16, sum.StoredValue);

        manager.ResetAllAchievements();
        Assert.Equal((1, false, true), (service.Resets, manager.UpdateAchievement(0, 9), manager.UpdateAchievement(0, 1)));
    }

    /// <summary>What the platform does not know can't be earned there; without an answer the game's own list stays.</summary>
    [Fact]
    public void ThePlatformTellsWhatThePlayerHas()
    {
        var manager = new AchievementManager(service, TWAchievements.GetAchievements());
        manager.LoadAchievements();
        service.Load!(null);
        Assert.Equal((26, false), (manager.CurrentAchievements.Count, manager.IsInitialised));

        service.Load(new Dictionary<string, bool> { ["Own_Hero_1"] = true, ["Join_Kingdom"] = false });
        Assert.Equal([false, true, false], new[] { 0, 19, 8 }.Select(id => manager.UpdateAchievement(id, 1)));
    }

    [Fact]
    public void TheStandInKeepsWhatWasEarnedAndSaysWhenItIsDown()
    {
        var line = new ServiceLine();
        var store = new PreferenceStore();
        var file = new AchievementFile(store, line);
        List<bool> answers = [];
        file.ReportProgress("Own_Hero_1", 100, answers.Add);
        Assert.Empty(answers);
        Pass(1);
        line.IsDown = true;
        file.ReportProgress("Join_Kingdom", 100, answers.Add);
        Pass(1);
        line.IsDown = false;
        IReadOnlyDictionary<string, bool>? known = null;
        new AchievementFile(store, line).LoadAchievements(found => known = found);
        Pass(1);
        Assert.Equal([true, false], answers);
        Assert.Equal((26, true, false), (known!.Count, known["Own_Hero_1"], known["Join_Kingdom"]));
    }

    void Pass(float seconds)
    {
        engine.Frame(seconds);
        engine.Frame(0.01f);
    }

    sealed class Reports : IAchievementService
    {
        public List<(string, double)> Progress { get; } = [];
        public Dictionary<string, float> Stats { get; } = [];
        public Queue<Action<bool>> Answers { get; } = [];
        public Action<IReadOnlyDictionary<string, bool>?>? Load { get; private set; }

        public void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> onLoaded) => Load = onLoaded;
        public void SaveStat(string id, float value) => Stats[id] = value;
        public bool ShowAchievements() => false;
        public int Resets { get; private set; }
        public void Reset() => Resets++;

        public void ReportProgress(string id, double percent, Action<bool> onDone)
        {
            Progress.Add((id, percent));
            Answers.Enqueue(onDone);
        }
    }
}
