using Ostrevan.Client.Tests.Features.Loading;
using Tabletop;
using static Ostrevan.Client.MessageDialog;
using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client.Tests.Features.Dialogs;

public sealed class PagedDialogTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Overlay);
    readonly List<(Result, int)> answers = [];

    static MessageDialogMultiple? Top => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu as MessageDialogMultiple;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void PagesTurnInACircleAndTheAnswerNamesThePage()
    {
        MessageDialogMultiple.ShowMessage("Title", ["one", "two", "three"], "No", "Yes", (result, page) => answers.Add((result, page)));
        bench.Frames(6);
        Assert.Equal(("Title", "one"), (Top!.Title.Text, Top.Message.Text));

        Top.MessageDialogCycle.DecrementValue();
        Assert.Equal(("Title", "three"), (Top.Title.Text, Top.Message.Text));

        Top.OnButtonConfirm();
        bench.Frames(6);
        Assert.Equal([(Result.Accept, 2)], answers);
        Assert.Null(Top);
    }

    [Fact]
    public void ALinkLeavesTheAnnouncementsOpen()
    {
        var showing = Announce(("High", StatusType.High, ""), ("More", StatusType.Ignored, "https://example.com"));
        var dialog = Assert.IsType<MessageDialogServerStatus>(Top);
        Assert.Equal((true, false), (dialog.ServerStatusGroup.ActiveSelf, dialog.Button1.Object.ActiveSelf));

        dialog.MessageDialogCycle.IncrementValue();
        Assert.Equal((false, true), (dialog.ServerStatusGroup.ActiveSelf, dialog.Button1.Object.ActiveSelf));
        dialog.OnButtonCancel();
        bench.Frames(6);
        Assert.Equal([(Result.Cancel, 1)], answers);
        Assert.Same(dialog, Top);
        Assert.False(dialog.InputBlocked);
        Assert.True(showing.IsRunning);

        dialog.OnButtonConfirm();
        bench.Frames(6);
        Assert.Equal((Result.Accept, 1), answers[^1]);
        Assert.Null(Top);
        Assert.False(showing.IsRunning);
    }

    [Fact]
    public void AnAnnouncementWithALinkCanBeLeftByItsCloseButton()
    {
        MessageDialogServerStatus.ShowMessage(
            new([new() { Url = "https://example.com", Description = new() { ["en-US"] = "More" } }],
                (result, page) => answers.Add((result, page)), lastUpdateDate: 0) { ShowCloseButton = true });
        bench.Frames(6);
        Top!.OnCloseButton();
        bench.Frames(6);
        Assert.Equal([(Result.Back, 0)], answers);
        Assert.Null(Top);
    }

    TaskHandle Announce(params (string Text, StatusType Type, string Url)[] news)
    {
        var showing = MessageDialogServerStatus.ShowMessage(
            [.. news.Select(status =>
                new ReltorServerStatus_Status { Type = status.Type, Url = status.Url, Description = new() { ["en-US"] = status.Text } })],
            (result, page) => answers.Add((result, page)), lastUpdateDate: 0);
        bench.Frames(6);
        return showing;
    }
}
