using Newtonsoft.Json.Linq;
using Ostrevan.Client.Conversation;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Conversations;

/// <summary>Conversations as players hold them: by pressing the page, the answers and the button that skips.</summary>
public sealed class ConversationTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task EveryConversationIsHeldToItsEndWhateverIsAnswered(bool withFigures)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var ids = Enumerable.Range(800000, 1000).Where(id => game.Engine.Assets.Exists<TextAsset>($"Conversations/{id}.json")).ToArray();
        Assert.True(ids.Length >= 43);
        // Some answers are only for those whom others think well of.
        var names = ids.Select(id => JToken.Parse(fixture.Content.Read($"Conversations/{id}.json")))
            .SelectMany(script => script.SelectTokens("$..StandingCharacter")).Select(name => (string)name!).Distinct();
        game.ReturnWith(ThinkOfHero(names.ToDictionary(name => name, _ => 10)));
        UserPreferences.Settings.Conversation3dEnabled = withFigures;
        foreach (var id in withFigures ? ids : ids[..8])
        {
            var open = new Stack<int[]>([[]]);
            while (open.TryPop(out var answers))
            {
                var talk = new HeldConversation(game, id);
                talk.HoldToEnd(answers);
                Assert.Equal((id, false), (talk.Outcome!.Value.DialogueId, talk.Outcome.Value.Skipped));
                for (var turn = answers.Length; turn < talk.Offers.Count; turn++)
                    for (var other = 1; other < talk.Offers[turn]; other++)
                        open.Push([.. answers, .. new int[turn - answers.Length], other]);
            }
        }
        Assert.Empty(game.Errors);
    }

    /// <param name="before">Its first answer is the kind one.</param>
    [Theory]
    [InlineData(800007, 800049)]
    [InlineData(800013, 800064)]
    [InlineData(800023, 800024)]
    public async Task WhoeverWasKindHasOneMoreAnswerLater(int before, int later)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Assert.False(HasLastAnswer());
        var talk = new HeldConversation(game, before);
        talk.HoldToEnd(0);
        game.ReturnWith(ThinkOfHero(talk.Outcome!.Value.StandingInfluences));
        Assert.True(HasLastAnswer());

        bool HasLastAnswer()
        {
            var talk = new HeldConversation(game, later);
            while (!talk.Menu.IsDecisionOption()) talk.TurnPage();
            var isOpen = talk.Menu.Panels.Current.Choices.Last(answer => answer.Object.ActiveSelf).Button.IsInteractable;
            talk.HoldToEnd(0);
            return isOpen;
        }
    }

    static ChangeNavigate ThinkOfHero(Dictionary<string, int> influences) =>
        new("%ActiveHero%", [.. influences.Select(influence => new ChangeNpcStandingModify(influence.Key, influence.Value))]);

    /// <summary>Also where a word about the scene closes it.</summary>
    [Theory]
    [InlineData(800003, 8)]
    [InlineData(800002, 6)]
    public async Task SkippingEndsAConversationFromEveryLine(int id, int lines)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        for (var line = 0; line < lines; line++)
        {
            var talk = new HeldConversation(game, id);
            for (var i = 0; i < line; i++) talk.TurnPage();
            talk.Menu.Pace.ButtonSkip.Click();
            game.Step(() => talk.Outcome != null, "end");
            Assert.True(talk.Outcome!.Value.Skipped);
            talk.Leave();
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ATalkIsHeldInItsOwnPlaceOrInThatOfTheMenuBelow()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var home = $"SCN_ENV_{game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).GetEnvironmentId():0000}";
        // The Duchess writes at home, though the next fight is on the bridge.
        foreach (var (id, place, scene) in new[] { (800003, 4, "SCN_ENV_0004"), (800003, -1, home), (800055, 1, "SCN_ENV_0008") })
        {
            var talk = new HeldConversation(game, id, place);
            Assert.Equal(scene, game.Engine.Scenes.Active.Name);
            talk.HoldToEnd();
            game.Step(() => game.Engine.Scenes.Active.Name == home, "home");
        }
    }

    [Fact]
    public async Task TheGameMayBeClosedWhileATalkComes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        for (var frames = 1; frames < 8; frames++)
        {
            game.EnterHub();
            game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
            MenuSystem.BeginPushChildMenu(
                MenuSystem.LayerType.Primary, "Conversation/PF_Menu_Conversation", new ConversationMenu.InitData { Id = 800003 });
            for (var frame = 0; frame < frames; frame++) game.Engine.Frame(game.FrameTime);
            game.RestartClient();
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>What is pressed first completes a line, and only then goes on.</summary>
    [Fact]
    public async Task ALineIsReadBeforeItIsLeft()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var talk = new HeldConversation(game, 800003);
        game.Step(() => talk.Menu.Pace.NextButtonGroup.Alpha > 0, "the sign that leads on");
        Assert.Equal(Palette.Cream, talk.Menu.Pace.NextImageIcon.GetComponent<Image>()!.Color);
        talk.TurnPage();
        Assert.True(talk.Menu.IsCurrentSpeechPanelRunning());
        talk.PressPage();
        Assert.Equal((false, 1), (talk.Menu.IsCurrentSpeechPanelRunning(), talk.Menu.CurrentIndex));
        talk.PressPage();
        Assert.Equal(2, talk.Menu.CurrentIndex);
    }

    /// <summary>The answers would cover all that is said after them.</summary>
    [Fact]
    public async Task WhoeverHasAnsweredCanGoOnSpeaking()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var talk = new HeldConversation(game, 800003);
        while (!talk.Menu.IsDecisionOption()) talk.TurnPage();
        var (line, answers) = (talk.Menu.CurrentIndex, talk.Menu.Panels.Current);
        ((DecisionData)talk.Menu.Current!).Character = "TollBailiff";
        talk.Menu.OnChoiceOptionSelected(2, clampChoice: false);
        game.Step(() => talk.Menu.CurrentIndex == line + 1, "the next line");
        Assert.Equal("TollBailiff", ((SpeechData)talk.Menu.Current!).Character);
        Assert.False(answers.Object.ActiveInHierarchy);
    }

    /// <summary>Whoever turns the voices down would miss what they say.</summary>
    [Fact]
    public async Task ATalkThatGoesOnByItselfWaitsForWhoeverIsInTheSettings()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var talk = new HeldConversation(game, 800003);
        talk.Menu.Pace.AutoAdvanceToggle.IsOn = true;
        game.Step(() => talk.Menu.CurrentIndex == 1, "the next line");
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_QuickSettings);
        var settings = game.WaitForMenu<QuickSettingsMenu>(MenuSystem.LayerType.Popup);
        var line = talk.Menu.CurrentIndex;
        var end = game.Engine.Clock.Time + 20;
        game.Step(() => game.Engine.Clock.Time > end, "a while");
        Assert.Equal(line, talk.Menu.CurrentIndex);
        settings.CloseMenu();
        game.Step(() => talk.Menu.CurrentIndex == line + 1, "the line after that");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task DirectionsLeadFromAnswerToAnswer(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var talk = new HeldConversation(game, 800027);
        var player = new DevicePlayer(game, device);
        player.Wake();
        while (!talk.Menu.IsDecisionOption()) talk.TurnPage();
        for (var i = 0; i < 60; i++) game.Engine.Frame(1 / 60f);
        player.Settle();
        var answers = talk.Menu.Panels.Current.Choices.Select(answer => (Selectable)answer.Button).ToHashSet();
        Assert.Equal(3, answers.Count);
        // A gamepad's pointer lies on the first one at once, beside its words.
        if (device == InputType.Controller) Assert.False(talk.Menu.Panels.Current.Choices[0].Text.Rectangle!.GetWorldArea()
            .Contains(ControllerManager.Inst!.CurrentMousePointer!.Rectangle!.GetWorldArea().Center));
        Assert.Equal(device == InputType.Controller, answers.Remove(player.Current!));
        for (var presses = 0; presses < 3; presses++)
        {
            player.Press(GamepadButton.DPadDown, Key.Down);
            answers.Remove(player.Current!);
        }
        Assert.Empty(answers);
        // Whoever has gone there means it.
        var question = talk.Menu.CurrentIndex;
        player.Touch();
        game.Step(() => talk.Menu.CurrentIndex != question, "the answer");
    }

    /// <summary>An answer comes up where they press on. It takes two seconds to notice, and nobody has moved a hand meanwhile.</summary>
    [Theory]
    [InlineData(InputType.Controller, 0.5)]
    [InlineData(InputType.Controller, 0.8)]
    [InlineData(InputType.Controller, 1.4)]
    [InlineData(InputType.Touch, 1)]
    public async Task WhoeverReadsOnAnswersNothingUnread(InputType device, double pace)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var talk = new HeldConversation(game, 800027);
        var player = new DevicePlayer(game, device);
        player.Wake();
        while (!talk.Menu.IsDecisionOption()) PressOn();
        var question = talk.Menu.CurrentIndex;
        for (var seen = pace; seen < 1.9; seen += pace) PressOn();
        Assert.Equal(question, talk.Menu.CurrentIndex);

        void PressOn()
        {
            player.Touch();
            game.FrameTime = 1 / 60f;
            var end = game.Engine.Clock.RealTime + pace;
            game.Step(() => game.Engine.Clock.RealTime >= end, "a look");
        }
    }

    [Fact]
    public async Task AGamepadsPointerLeavesTheWordsThatLeadOnReadable()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        UserPreferences.Settings.Conversation3dEnabled = false;
        var talk = new HeldConversation(game, 800003);
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        talk.TurnPage();
        var words = talk.Menu.Pace.ActionTextGroup;
        game.Step(() => words.Alpha == 1, "the words that lead on");
        player.Settle();
        var pointer = ControllerManager.Inst!.CurrentMousePointer!;
        Assert.False(pointer.Rectangle!.GetWorldArea().Overlaps(words.Rectangle!.GetWorldArea()));
    }

    /// <summary>Developers watch how a talk looks, and are told its end when it has gone.</summary>
    [Fact]
    public async Task ATrialRunsByItself()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var trial = ConversationManager.Inst!;
        trial.IsFromCheatMenu = true;
        trial.ShowDebugText = true;
        trial.CheatMenuAutoAdvance = true;
        trial.CheatMenuChapterIndex = 1;
        var talk = new HeldConversation(game, 800004);
        game.Step(() => talk.Menu.DisplayedIndex == 0, "first line");
        Assert.StartsWith("Emotion: Angry\nBody: Neutral", talk.Menu.Captions.DebugTextRight.Text, StringComparison.Ordinal);
        while (!talk.Menu.IsEnding)
        {
            var line = talk.Menu.CurrentIndex;
            game.Step(() => talk.Menu.CurrentIndex > line || talk.Menu.IsEnding, "next line");
        }
        game.Step(() => !talk.Menu.Exists(), "the end");
        Assert.NotNull(talk.Outcome);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task EachMemberHasOneStage()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var stages = ConversationManager.Inst!;
        var loaded = new List<ConversationCharacterRenderer>();
        foreach (var member in new[] { 7, 7, 8 }) stages.LoadCharacter("Paladin_Female", skinId: 1, member, loaded.Add);
        game.Step(() => loaded.Count == 3 && loaded.TrueForAll(stage => stage.FinishedLoading), "members");
        Assert.Equal(2, loaded.Distinct().Count());
        Assert.All(loaded, stage => Assert.NotNull(stage.CharacterGameObject));
        stages.Cleanup();
        Assert.Null(stages.FindMember(7));
        Assert.Empty(game.Errors);
    }

    /// <summary>The row that asked for the member may show somebody else by then.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public async Task AMemberWithoutAPictureDoesNotFillTheWindow(int quality)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        UserPreferences.Settings.GraphicsQualityIndex = quality;
        ConversationCharacterRenderer? member = null;
        ConversationManager.Inst!.LoadCharacter("Paladin_Female", skinId: 1, memberId: 7, stage => member = stage);
        game.Step(() => member != null, "member");
        var pictures = new List<Texture?>();
        member!.RenderCamera.BeganDrawing += () => pictures.Add(member.RenderCamera.Target);
        var frames = 0;
        game.Step(() => ++frames > 5);
        Assert.Empty(pictures);

        var row = new SceneObject("Row", new RectTransform { SizeDelta = new(200, 300) }) { new RawImage() }.Awaken();
        member.SetRenderTexture(row.GetComponent<RawImage>()!);
        member.UpdateIsStaticForDeviceQuality();
        game.Step(() => pictures.Count > 0, "picture");
        Assert.DoesNotContain(null, pictures);
        Assert.Empty(game.Errors);
    }

    /// <summary>Buttons lie over the upper tenth of the picture, and the other speaker stands beside it. The window may be turned
    /// meanwhile.</summary>
    [Theory]
    [InlineData(960, 1080, 600, 1380)]
    [InlineData(600, 1380, 960, 1080)]
    public async Task NobodyLosesAHat(int width, int height, int turnedWidth, int turnedHeight)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Engine.Current.Sculptor.IsAtWork = true;
        foreach (var name in (string[])["Shaman_Male", "TuskTheLoud", "CandleDuchess", "TollGoose"])
        {
            ConversationCharacterRenderer? speaker = null;
            ConversationManager.Inst!.LoadCharacter(name, null, stage => speaker = stage);
            game.Step(() => speaker != null, name);
            speaker!.RenderCamera.Target = new Texture(width, height);
            speaker.ShowCharacter(ClientConstants.ConversationOrientation.Right, new SpeakerLine(0));
            CheckPlace();
            speaker.RenderCamera.Target = new Texture(turnedWidth, turnedHeight);
            CheckPlace();

            void CheckPlace()
            {
                var seen = Engine.Current.Clock.Frame + 3;
                game.Step(() => Engine.Current.Clock.Frame >= seen);
                var figure = speaker.CharacterGameObject!;
                // Boxes reach a little further than what is in them.
                Rect[] all = PlacesOf(figure), head = PlacesOf(figure.Transform.GetChildWithTag("AnimHead")!.Object);
                Assert.InRange(head.Max(part => part.Top), 0.5f, 0.98f);
                Assert.InRange(all.Min(part => part.X), -0.1f, 0.7f);
            }

            Rect[] PlacesOf(SceneObject part) =>
                [.. part.GetComponentsInChildren<MeshRenderer>().Select(mesh => speaker.RenderCamera.BoxToViewport(mesh.Bounds))];
        }
    }
}
