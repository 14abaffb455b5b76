using System.Numerics;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Conversations;

/// <summary>A conversation that a test holds by pressing what its screen offers.</summary>
sealed class HeldConversation
{
    readonly PlayedGame game;

    /// <summary>Opens it over the hub.</summary>
    public HeldConversation(PlayedGame game, int id, int environmentId = -1)
    {
        this.game = game;
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "Conversation/PF_Menu_Conversation", new ConversationMenu.InitData
        {
            Id = id, EnvironmentId = environmentId, OnEnd = (_, outcome) => Outcome = outcome,
        });
        Menu = game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>One that the game has opened.</summary>
    public HeldConversation(PlayedGame game) =>
        (this.game, Menu) = (game, game.WaitForMenu<ConversationMenu>(MenuSystem.LayerType.Primary));

    public ConversationMenu Menu { get; }
    public ConversationMenu.ConversationCompleteData? Outcome { get; private set; }

    /// <summary>How many answers each question has had.</summary>
    public List<int> Offers { get; } = [];

    public void HoldToEnd(params int[] answers)
    {
        for (var pages = 0; !Menu.IsEnding; pages++)
        {
            Assert.True(pages < 100, $"Conversation {Menu.DialogueId} goes round in circles.");
            AssertReadable();
            if (!Menu.IsDecisionOption()) TurnPage();
            else Answer(answers.ElementAtOrDefault(Offers.Count), isFirstPage: pages == 0);
        }
        Leave();
    }

    /// <param name="isFirstPage">Then it may have been there for a while.</param>
    void Answer(int answer, bool isFirstPage)
    {
        var line = Menu.CurrentIndex;
        var offered = Menu.Panels.Current.Choices.Where(choice => choice.Object.ActiveSelf).ToArray();
        Offers.Add(offered.Length);
        Assert.All(offered, choice => Assert.DoesNotContain('[', choice.Text.Text));
        // Who was still turning pages has not answered yet, neither fast nor slowly.
        var askedAt = Engine.Current.Clock.Time;
        var events = Engine.Current.Events;
        if (!isFirstPage) offered[^1].Button.Click();
        var seen = 0f;
        game.Step(() =>
        {
            var before = seen;
            seen = Menu.Panels.Current.ChoiceController is { Object.ActiveInHierarchy: true } answers ? answers.Alpha : 0;
            Assert.True(seen >= before, $"Conversation {Menu.DialogueId}, entry {line}: the answers vanish again.");
            return Engine.Current.Clock.Time > askedAt + 1;
        }, "time to read");
        if (!isFirstPage) offered[^1].Button.Click();
        Assert.Equal(line, Menu.CurrentIndex);
        Assert.All(offered, choice => Assert.Equal(1, choice.AlphaController.Alpha));
        events.Move(events.Mouse, events.Mouse.Position + Vector2.One);
        offered[answer].Button.Click();
        game.Step(() => Menu.CurrentIndex != line || Menu.IsEnding, "after the answer");
    }

    public void TurnPage()
    {
        var line = Menu.CurrentIndex;
        while (Menu.CurrentIndex == line && !Menu.IsEnding) PressPage();
    }

    public void PressPage()
    {
        game.Step(() => !Menu.InputBlocked, "input");
        Menu.Object.Transform.GetChildWithName("Page")!.GetComponent<Button>()!.Click();
    }

    /// <summary>Back to where it was opened.</summary>
    public void Leave()
    {
        if (Outcome == null) return;
        Menu.CloseMenu();
        game.Step(() => !Menu.Exists(), "leaving");
    }

    void AssertReadable()
    {
        var panel = Menu.Panels.Current;
        var isSpoken = panel.Object.ActiveInHierarchy;
        var text = !isSpoken ? Menu.Panels.EstablishingShot.Text.Text : Menu.IsDecisionOption()
            ? panel.ChoiceContext.Text : panel.Speech.Text;
        Assert.True(text.Length > 0 && text[0] != '[', $"Conversation {Menu.DialogueId}, entry {Menu.CurrentIndex}: '{text}'");
        if (isSpoken) Assert.True(panel.Name.Text.Length > 0 && panel.Name.Text[0] != '[',
            $"Conversation {Menu.DialogueId}: nobody is called '{panel.Name.Text}'");
    }
}
