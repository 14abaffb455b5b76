using System.Globalization;
using static Ostrevan.Client.BenchmarkUtilities;

namespace Ostrevan.Client;

/// <summary>Enters the first battle and counts how fast it is drawn. The server keeps the table.</summary>
static class AutoProfile
{
    const string Heading =
        "Device,Quality,Scene,\"Avg fps\",\"Avg fps (ms)\",\"Min fps\",\"Max fps\",\"Percent over 30\",\"Percent over 60\"\n";

    public static IEnumerator<Wait> RunAsync(int seconds)
    {
        yield return Wait.For(EnterBattleAsync(BattleData.BASE_BATTLE_ID));
        if (Find<BattleGameController>() == null) yield break;
        List<float> frames = [];
        for (var end = Engine.Current.Clock.RealTime + seconds; Engine.Current.Clock.RealTime < end;)
        {
            yield return Wait.NextFrame;
            frames.Add(Engine.Current.Clock.RealDelta);
        }
        if (frames.Count == 0 || MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is not { } menu) yield break;
        var name = $"{Utc.Clock.GetUtcNow():yyyyMMdd HH.mm.ss} - {BenchmarkDevice.Title} - Baseline";
        BenchmarkVirtualTest.Upload(menu, (
            nameof(AutoProfile), name, "csv", Heading + DescribeLine(
                BenchmarkDevice.Title, SystemUtility.GetCurrentQualityName(), MenuEnvironmentController.CurrentLoadedSceneName, frames)));
    }

    /// <param name="frames">The seconds that each has taken.</param>
    internal static string DescribeLine(string device, string quality, string scene, IReadOnlyList<float> frames)
    {
        var average = frames.Count / frames.Sum();
        return string.Create(CultureInfo.InvariantCulture, $"\"{device}\",{quality},{scene},{average:0.00},{1000 / average:0.00},"
            + $"{1 / frames.Max():0.00},{1 / frames.Min():0.00},{FindPercentOver(30):0.00},{FindPercentOver(60):0.00}\n");

        float FindPercentOver(int rate) => frames.Count(seconds => 1 / seconds > rate) * 100f / frames.Count;
    }
}
