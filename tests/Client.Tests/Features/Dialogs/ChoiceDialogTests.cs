using Ostrevan.Client.Tests.Features.Loading;

namespace Ostrevan.Client.Tests.Features.Dialogs;

public sealed class ChoiceDialogTests : IDisposable
{
    readonly LoadingBench bench = new(MenuSystem.LayerType.Overlay);

    static VyrnMenu? Top => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu;

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(false, false, AppUpdateDialog.Result.UpdateNow, "[UPDATE_AVAILABLE_TITLE]")]
    [InlineData(false, true, AppUpdateDialog.Result.UpdateLater, "[UPDATE_AVAILABLE_TITLE]")]
    [InlineData(true, false, AppUpdateDialog.Result.UpdateNow, "[UPDATE_REQUIRED_TITLE]")]
    public void AnUpdateCanWaitUnlessItIsRequired(bool isForced, bool choosesLater, AppUpdateDialog.Result expected, string title)
    {
        AppUpdateDialog.Result? answer = null;
        var showing = AppUpdateDialog.ShowDialog(isForced, result => answer = result);
        bench.Frames(6);
        var dialog = Assert.IsType<AppUpdateDialog>(Top);
        Assert.Equal((title, !isForced), (dialog.TitleText.Text, dialog.UpdateLaterToggle.Object.ActiveSelf));

        dialog.SendBackButtonEvent();
        bench.Frames(6);
        Assert.Same(dialog, Top);

        if (choosesLater) dialog.UpdateLaterToggle.OnSubmit();
        dialog.OnButtonConfirm();
        dialog.OnButtonConfirm();
        bench.Frames(6);
        Assert.Equal(expected, answer);
        Assert.Null(Top);
        Assert.False(showing.IsRunning);
    }

    [Fact]
    public void WhoeverWaitsForADownloadQuestionGoesOnWhenItIsGone()
    {
        var showing = AssetDownloadDialog.ShowDialog("0.00", "84.20", isBackgroundDownload: true, null);
        bench.Frames(6);
        var dialog = Assert.IsType<AssetDownloadDialog>(Top);
        Assert.Equal("[ASSET_DOWNLOAD_FULL_DESC_ALT_IOS]", dialog.FullDownloadDescription.Text);
        Assert.True(showing.IsRunning);

        dialog.CloseMenu();
        bench.Frames(6);
        Assert.False(showing.IsRunning);
    }
}
