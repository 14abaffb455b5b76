using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Ostrevan.Client.MessageDialog;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class MessageDialogTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly MenuSystem overlay = new() { Layer = MenuSystem.LayerType.Overlay };
    readonly List<Result> answers = [];

    public MessageDialogTests()
    {
        ResetStaticVariables();
        Screens.Register(bench.Engine);
        new SceneObject("Overlay", new RectTransform()) { overlay }.Awaken();
        Frames(1);
    }

    MessageDialog Top => Assert.IsType<MessageDialog>(overlay.CurrentMenu);

    public void Dispose()
    {
        overlay.Object.Destroy();
        Frames(1);
        bench.Dispose();
    }

    [Theory]
    [InlineData(null, 0, Result.Cancel)]
    [InlineData("Yes", 1, Result.Accept)]
    [InlineData("Yes", 0, Result.Cancel)]
    [InlineData("Yes", -1, Result.Back)]
    public void EachButtonHasItsAnswerAndAnswersOnce(string? second, int button, Result result)
    {
        var task = ShowMessage("Title", "Message", "No", second, answers.Add);
        Frames(6);
        var dialog = Top;
        for (var press = 0; press < 2; press++)
        {
            if (button == 1) dialog.Button1.Click();
            else if (button == 0) dialog.Button0.Click();
            else dialog.SendBackButtonEvent();
        }
        Frames(6);
        Assert.Equal([result], answers);
        Assert.False(ShowingDialog);
        Assert.False(task.IsRunning);
    }

    [Fact]
    public void WhoIsRefusedWithoutAReasonIsNotToldTheSameTwice()
    {
        ShowParameterizedError("[ERROR]");
        Frames(6);
        Assert.Equal(("[ERROR]".Localize(), "[ERROR_OUT_OF_DATE]".Localize()), (Top.Title.Text, Top.Message.Text));
    }

    [Fact]
    public void TheSafeAnswerToARiskyQuestionIsFirstGreenAndPreselected()
    {
        ShowRiskyQuestion("Leave", "Really?", "Stay", "Leave", answers.Add);
        Frames(6);
        var safe = Top.InitialSelection!.Object;
        Assert.Equal("Stay", safe.GetComponentInChildren<Label>()!.Text);
        Assert.Equal(0, safe.Transform.SiblingIndex);
        Assert.Equal(Kit.Sprite("SA_CommonComponents[button_go]"), safe.GetComponent<Image>()!.Sprite);
        safe.GetComponent<Button>()!.Click();
        Frames(6);
        Assert.Equal([Result.Cancel], answers);
    }

    [Fact]
    public void ANoticeWithoutButtonsGoesByItsTagOnly()
    {
        ShowMessage("Wait", "Somebody is looking for the key.", "", resultsDelegate: answers.Add, tag: "JoinParty");
        Frames(6);
        Top.Button0.Click();
        Top.SendBackButtonEvent();
        DismissDialog(tag: "StartDeepLink");
        Frames(6);
        Assert.Single(overlay.CurrentMenus);

        DismissDialog(tag: "JoinParty");
        Frames(6);
        Assert.Empty(overlay.CurrentMenus);
        Assert.Empty(answers);
        Assert.False(ShowingDialog);
    }

    [Fact]
    public void ADialogThatIsDismissedBeforeItHasOpenedHoldsNobodyUp()
    {
        var task = ShowMessage("Wait", "Somebody is looking for the key.", "", tag: "JoinParty");
        Frames(1);
        while (overlay.CurrentMenus.Count == 0) Frames(1);
        Top.Object.Destroy();
        overlay.CurrentMenus.Clear();
        Frames(6);
        Assert.False(task.IsRunning);
        Assert.False(ShowingDialog);
    }

    [Fact]
    public void WhoeverAskedWaitsForTheirOwnAnswer()
    {
        var question = ShowMessage("Question", "Well?", "No", "Yes", answers.Add);
        Frames(6);
        ShowError("Something else went wrong.");
        Frames(6);
        Top.OnButtonCancel();
        Frames(6);
        Assert.True(question.IsRunning);
        Assert.True(ShowingDialog);

        Top.OnButtonConfirm();
        Frames(6);
        Assert.False(question.IsRunning);
        Assert.Equal([Result.Accept], answers);
    }

    [Fact]
    public void AnAnswerThatFailsHoldsNobodyUp()
    {
        var question = ShowMessage("Question", "Well?", "No", "Yes", _ => throw new InvalidOperationException("Nobody listens."));
        Frames(6);
        Top.OnButtonConfirm();
        Frames(6);
        Assert.False(ShowingDialog);
        Assert.False(question.IsRunning);
    }

    [Fact]
    public void ATimedDialogAnswersBackWhenItsTimeIsUp()
    {
        ShowTimedMessage("Soon", "Gone in %1", 1, resultsDelegate: answers.Add);
        Frames(8);
        Assert.Empty(answers);
        Frames(12);
        Assert.Equal([Result.Back], answers);
    }

    [Fact]
    public void ATimedDialogLeavesTheOneBelowAlone()
    {
        ShowMessage("Question", "Well?", "No", "Yes", answers.Add);
        Frames(6);
        var question = Top;
        ShowTimedMessage("Soon", "Gone in %1", 1);
        Frames(20);
        Assert.Same(question, overlay.CurrentMenu);
        Assert.Equal(("Question", "Well?"), (question.Title.Text, question.Message.Text));
        Assert.Empty(answers);
    }

    [Theory]
    [InlineData(999, 999)]
    [InlineData(1000, 1003)]
    public void LongMessagesAreCut(int length, int shown)
    {
        ShowMessage("Title", new string('x', length));
        Frames(6);
        Assert.Equal(shown, Top.Message.Text.Length);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) bench.Engine.Frame(0.1f);
    }
}
