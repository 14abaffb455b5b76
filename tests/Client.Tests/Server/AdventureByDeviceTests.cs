using System.Numerics;
using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>An adventure for which nobody needs a mouse.</summary>
public sealed class AdventureByDeviceTests(ServerContentFixture fixture)
{
    const int EventId = 1, MostPresses = 600;

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneDeviceLeadsFromTheChoiceOfTheAdventureToItsRewards(InputType device)
    {
        await using var game = await PlayedAdventureTests.StartAsync(fixture, EventId);
        game.WaitForHub();
        MenuSystem.BeginPushChildMenu(Primary, AssetAddressConstants.Menu_Adventure);
        game.WaitForMenu<AdventureMenu>(Primary);
        game.FrameTime = 1 / 20f;
        var traveller = new Traveller(game, new DevicePlayer(game, device));
        for (var presses = 0; !traveller.HasArrived; presses++)
        {
            Assert.True(presses < MostPresses, $"There is no way on from {traveller.Place}");
            traveller.GoOn();
        }
        Assert.Equal((2, 2, 1), (traveller.Forks, traveller.Purchases, traveller.Blockers));
        Assert.Empty(game.Errors);
    }

    /// <summary>Does what the screen on top asks for.</summary>
    sealed class Traveller
    {
        readonly PlayedGame game;
        readonly DevicePlayer player;
        readonly HashSet<int> merchants = [];

        public Traveller(PlayedGame game, DevicePlayer player)
        {
            this.game = game;
            this.player = player;
            player.Wake();
        }

        public int Forks { get; private set; }
        public int Purchases { get; private set; }
        public int Blockers { get; private set; }
        public bool HasArrived => game.Client.Member!.AdventureEvents is [{ RewardCollected: true }] && PlayedGame.Screen is AdventureMenu;

        public string Place => $"{player.Current} below {player.Current?.Object.Parent}, {game.Describe()}";

        public void GoOn()
        {
            player.Settle();
            switch (PlayedGame.Screen)
            {
                case AdventureMenu choice: player.Press(ButtonOn(choice.Adventures.View.ActiveCells[0])); break;
                case AdventureDifficultyMenu { StartButton.Interactable: false } choice:
                    player.GoTo(choice.Difficulties.DifficultyToggles[0].Toggle);
                    player.Use();
                    break;
                case AdventureDifficultyMenu choice: player.Press(choice.StartButton); break;
                case AdventureMapMenu map: GoOn(map); break;
                case AdventureMerchantMenu merchant: Trade(merchant); break;
                case BattleGameController: Win(); break;
                case RewardListMenu { PendingRewards.Length: > 0 } rewards:
                    game.Step(() => PlayedGame.Screen != rewards
                        || rewards is { ContinueButton.Object.ActiveInHierarchy: true, IsAnimatingRewards: false }, "rewards");
                    if (PlayedGame.Screen == rewards) player.Press(rewards.ContinueButton);
                    break;
                case PurchaseConfirmationSingleItemMenu question: player.Press(question.PurchaseButton!.Button!); break;
                case PrebattleMenu { InitialSelection: { } start } menu:
                    player.Press(start.Object.GetComponentInChildren<Button>()!);
                    game.Step(() => PlayedGame.Screen != menu, "battle");
                    break;
                case var screen: Use(screen!); break;
            }
        }

        /// <summary>What the screen wants most.</summary>
        void Use(VyrnMenu screen)
        {
            var wanted = screen.InitialSelection?.Object.GetComponentInChildren<Selectable>();
            if (wanted != null && game.Engine.Navigator.CanGoTo(wanted)) player.GoTo(wanted);
            player.Use();
        }

        void GoOn(AdventureMapMenu map)
        {
            var panel = map.ActivatedPanel;
            var ways = map.Map.NextNodeIds;
            if (map.Run == null) player.Press(map.StartButton.Button!);
            else if (ways.Length == 0) game.Step(() => PlayedGame.Screen != map, "rewards of the last stop");
            else if (panel.Node is not { } stop)
            {
                Forks++;
                var way = map.Map.NodeUIDictionary[ways[^1]];
                AwaitRest(way.Rectangle!);
                player.Press(way.NodeSteps[0].Button);
            }
            else
            {
                var step = stop.SelectedNode.StepData![panel.SelectedNodeIndex];
                if (step is NodeStepBlocker) Blockers++;
                var next = (step is NodeStepMerchant && merchants.Add(stop.SelectedNode.Id)
                    ? panel.ActionButton2 : panel.ActionButton1).Button!;
                // The same button pressed on and on must not lead past the goods, nor to them for ever.
                if (step is NodeStepMerchant) Assert.Equal(next, player.Current);
                player.Press(next);
            }
        }

        /// <summary>The map may still be on its way to where the road forks.</summary>
        void AwaitRest(RectTransform marker)
        {
            var before = Vector2.Zero;
            game.Step(() =>
            {
                var moved = Vector2.Distance(before, before = marker.AnchoredPosition);
                return moved < 0.5f;
            }, "a map at rest");
        }

        void Trade(AdventureMerchantMenu merchant)
        {
            if (Purchases == merchants.Count)
            {
                player.GoBack();
                return;
            }
            Purchases++;
            var goods = merchant.ProductItemList;
            player.Press(ButtonOn(goods.View.ActiveCells[PlayedAdventureTests.FindForSale(goods, game.Client.Member!)]));
        }

        /// <summary>Lessons come first.</summary>
        void Win()
        {
            var battle = new BattleOnScreen(game, hand: player);
            battle.Arrive();
            do battle.MakeStep();
            while (TutorialMenu.TutorialActive);
            if (game.Server!.Battles.Find(game.Client.Member!.MemberId)?.Host is { IsVictory: null } host) host.End(isVictory: true);
            game.Step(() => PlayedGame.Screen != battle.Controller, "results");
        }

        static Button ButtonOn(Component part) => part.Object.GetComponentInChildren<VyrnButton>()!;
    }
}
