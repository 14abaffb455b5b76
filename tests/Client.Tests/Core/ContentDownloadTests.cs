using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Core;

public sealed class ContentDownloadTests(ServerContentFixture fixture) : IDisposable
{
    const int NotChosen = 0, OnDemand = 1, AllAtOnce = 2;

    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(0, AllAtOnce, false, false, "")]
    [InlineData(2048, NotChosen, true, false, "")]
    [InlineData(2048, OnDemand, false, false, "")]
    [InlineData(2048, NotChosen, false, false, "Started Progress Progress Progress Completed")]
    [InlineData(2048, AllAtOnce, false, true, "Started Progress")]
    public void EverythingComesAtOnceOnlyForThoseWhoWantIt(int kilobytes, int mode, bool isNew, bool fails, string told)
    {
        Settings.MobileDownloadsMode = mode;
        var template = (Template)bench.Engine.Templates.Create("PF_LoadingBarMenu");
        var bar = template.Instantiate(null).GetComponent<LoadingBarMenu>()!;
        var source = new Source(kilobytes * 1024L);
        var download = bench.Engine.Tasks.Start(new ContentDownload(bar, bench.Room, source, isNew).RunAsync());
        bench.Frames(20);
        if (bench.Dialogs.CurrentMenu is AssetDownloadDialog question)
        {
            question.OnButtonSelectFull();
            question.OnButtonConfirm();
            bench.Frames(30);
        }
        source.Operation.PercentComplete = 0.3f;
        bench.Frames();
        Assert.Equal(told == "" ? null : 1, (bench.Dialogs.CurrentMenu as DownloadProgressDisplay)?.CanvasController.Alpha);
        source.Operation.HasFailed = fails;
        source.Operation.IsDone = true;
        bench.Frames(20);
        Assert.False(download.IsRunning);
        Assert.Null(bench.Dialogs.CurrentMenu);
        var messages = bench.Room.Messages.Where(message => message.Contains("Download"));
        Assert.Equal(told, string.Join(' ', messages.Select(message => message.Replace("SendAnalyticsDownload", ""))));
    }

    [Theory]
    [InlineData(0, NotChosen, NotChosen)]
    [InlineData(2048, AllAtOnce, AllAtOnce)]
    [InlineData(2048, NotChosen, OnDemand)]
    public void NewcomersAreToldThatTheRestComesLater(int kilobytes, int mode, int becomes)
    {
        Settings.MobileDownloadsMode = mode;
        bench.Engine.Tasks.Start(ContentDownload.TellNewcomerAsync(new Source(kilobytes * 1024L)));
        bench.Frames(20);
        var dialog = bench.Dialogs.CurrentMenu as MessageDialog;
        Assert.Equal(mode != becomes, dialog != null);
        dialog?.OnButtonCancel();
        bench.Frames(20);
        Assert.Equal(becomes, Settings.MobileDownloadsMode);
    }

    sealed class Source(long size) : IContentSource
    {
        public AssetOperation Operation { get; } = new();
        public void BeginGetDownloadSize(IReadOnlyList<string> labels, Action<long> callback) => callback(size);
        public AssetOperation DownloadDependenciesAsync(IReadOnlyList<string> keys, Action? onComplete = null) => Operation;
    }
}
