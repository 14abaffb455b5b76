using Ostrevan.Client;
using Ostrevan.Client.Tools;
using Ostrevan.Desktop;
using Ostrevan.Desktop.Devices;
using Ostrevan.Server.Battles;
using Ostrevan.Starter;
using PlatformIndependent;
using Reltor;
using Tabletop;

PlainCulture.Use();
try
{
    var options = Options.Parse(args);
    if (options.Help)
    {
        Console.WriteLine(Options.Usage);
        return 0;
    }
    if (options.Report > 0)
    {
        BattleConsole.Report(options.Report, Console.Out);
        return 0;
    }
    if (options.Duels > 0)
    {
        BattleConsole.ReportDuels(options.Duels, Console.Out);
        return 0;
    }
    if (options.Battle != null && options.Screen == null)
    {
        BattleConsole.Play(options.Battle, Console.Out);
        return 0;
    }
    var content = Content.Find();
    if (options.Icon != null)
    {
        IconFile.Save(content, options.Icon);
        return 0;
    }
    if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable(UserPreferences.Connection.LocalServerVariable)))
    {
        var server = new LocalServer(DesktopHost.UserFolder);
        if (options.Screen == null) server.Prepare();
        UserPreferences.Connection.LocalServer = server;
    }
    TestStore.Next = options.Store;
    EngagementMenu.OffersTemplates = options.OffersTemplates;
    var preparation = StartWork.Run(() => Game.Prepare(content));
    var warmUp = WarmUp.Begin(content);
    using var window = new Window(options.Width, options.Height, isExact: options.HasSize || options.Screenshot != null);
    SystemUtility.IsWindowPlaced = options.HasSize || options.Screen != null || options.Screenshot != null;
    if (!SystemUtility.IsWindowPlaced) window.SuitMonitor();
    var game = preparation.GetAwaiter().GetResult()(window);
    // A damaged picture is told of where it is used.
    Task.WaitAny(warmUp);
    if (warmUp.IsCompletedSuccessfully) window.ShowIcon(warmUp.Result);
    LocalizationManager.LanguageForNow = options.Language;
    if (options.Screen == null) game.Start(options.SkipTitle);
    else if (options.Figures != null) FigureSheet.Open(options.Figures);
    else if (options.Screen == "Battle") Game.OpenBattle(options.BattleOrNew, options.Moves);
    else if (options.Screen == "Minigame") Game.OpenMinigame();
    else game.Open(options.Screen, options.BattleOrNew);
    if (options.HasCheats) CheatsMenu.WaitForKey();
    if (options.Watch != null) WatchedGame.Begin(options.Watch.Split(','));
    if (options.Activity != null) ActivityCards.ChooseAtStart(options.Activity);
    if (options.Measure > 0) game.Measure(options.Measure, Console.Out);
    else if (options.Screenshot == null) game.Run();
    else game.SavePicture(options.Screenshot, options.After);
    return 0;
}
catch (FileNotFoundException missing)
{
    StartFault.Tell(MissingGame.TextWithout(missing.FileName));
    return 1;
}
catch (Exception exception) when (exception is FormatException or KeyNotFoundException or IOException or UnauthorizedAccessException
    or PlatformNotSupportedException)
{
    StartFault.Tell(exception.Message);
    return 1;
}
