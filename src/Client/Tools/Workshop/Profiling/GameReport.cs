using System.Collections.Concurrent;
using PlatformIndependent;
using static Ostrevan.Client.OnScreenLogging;

namespace Ostrevan.Client;

/// <summary>Feeds the log on the screen: how the game stands, by category, and as the last one what it logs.</summary>
sealed class GameReport : VyrnBehaviour
{
    const float SecondsToRead = 10;
    const int Megabyte = 1 << 20, LongestLine = 160;

    static readonly Dictionary<Category, Func<object?>> facts = new()
    {
        [Category.Input] = () =>
            $"{Engine.Mapping.LastActive}, at {BenchmarkUtilities.GetTransformName(Engine.Events.Selected?.Transform)}",
        [Category.IAP] = () => IAPManager.Inst is { } store ? $"{store.InitialisationStatus}, buys: {store.IsPurchasing}" : null,
        [Category.User] = () => Client?.Member is { } member ? $"{member.MemberId}, level {member.GetActiveHero()?.Level}" : null,
        [Category.Online] = () => $"{Client?.GetState()}, {Client?.GetSyncListCount()} requests on their way",
        [Category.Menu] = () => string.Join(
            " > ", MenuSystem.All.SelectMany(static system => system.CurrentMenus).Select(static menu => menu.GetType().Name)),
        [Category.Client] = () => $"{DeviceReport.Version}, {StructureController.Inst?.CurrentRoomController?.GetType().Name}",
        [Category.System] = () => $"{BenchmarkHeaderData.GetCurrentMemoryUsage() / Megabyte} MB",
        [Category.Graphics] = () => $"{SystemUtility.GetCurrentQualityName()}, {MenuEnvironmentController.CurrentLoadedSceneName}",
        [Category.Audio] = () => AudioManager.isBattlePlaying ? "music of the battle" : "music of the menus",
        [Category.Server] = () => $"{Client?.Url}, room {Client?.PrimaryRoom?.RoomId}",
    };

    readonly ConcurrentQueue<(LogType Type, string Text)> heard = [];
    HeardLog? log;

    static Client? Client => StructureController.Inst?.NetClient;

    protected override void OnCreated()
    {
        base.OnCreated();
        log = new HeardLog((type, message, _) => heard.Enqueue((type, message)));
        SetLogCategoryEnabled(Category.Misc, true);
    }

    protected override void OnUpdate()
    {
        foreach (var (category, tell) in facts)
            if (GetLogCategoryEnabled(category)) AddLogPerFrame(category, "{0}: {1}", Palette.Cream, category, tell());
        while (heard.TryDequeue(out var line))
            AddLog(Category.Misc, "{0}", ColourOf(line.Type), SecondsToRead, line.Text[..Math.Min(line.Text.Length, LongestLine)]);
    }

    protected override void OnDestroyed()
    {
        log?.Dispose();
        base.OnDestroyed();
    }

    static Color ColourOf(LogType type) => type switch
    {
        LogType.Error or LogType.Exception => Palette.Bad,
        LogType.Warning => Palette.Light,
        _ => Palette.Cream,
    };
}
