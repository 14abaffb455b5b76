using Ostrevan.Client.Tests.Features.Loading;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Presentation;

/// <summary>On the layer whose screens lead from room to room, behind a loading screen that takes some frames to come up.</summary>
public sealed class MenuClosingTests : IDisposable
{
    readonly LoadingBench bench = new(LayerType.Loading, LayerType.Primary);
    readonly MenuSystem menus = Get(LayerType.Primary)!;
    readonly List<string> left = [];
    Room? room;
    int pushes;

    public void Dispose() => bench.Dispose();

    [Fact]
    public void WhatSomebodyHasClosedIsGoneAndNothingElse()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            var random = new Random(seed);
            menus.OnRequestCurrentRoom = () => room;
            menus.OnRequestRoomChange = (_, type, onEntered) => bench.Engine.Tasks.Start(EnterAsync(type, random.Next(4), onEntered));
            // The last one stays in any case.
            List<Screen> open = [Push(random)];
            bench.Frames(20);
            for (var i = 0; i < 14; i++)
            {
                if (random.Next(2) == 0) open.Add(Push(random));
                else if (menus.CurrentMenus.ElementAtOrDefault(random.Next(3)) is Screen closed && closed != open[0])
                {
                    Close(closed, random);
                    open.Remove(closed);
                }
                bench.Frames(random.Next(5));
            }
            bench.Frames(150);
            Assert.Equal((seed, Write(open)), (seed, Write(menus.CurrentMenus)));
            Assert.Equal((false, 0), (AnyMenuSystemInputBlocked, Get(LayerType.Loading)!.CurrentMenus.Count));
            menus.BeginPopAllMenus();
            bench.Frames(30);
            Assert.Empty(menus.CurrentMenus);
            Assert.Distinct(left);
        }
    }

    static string Write(IEnumerable<VyrnMenu> menus) => string.Join(' ', menus.Select(menu => menu.Object.Name).Order());

    void Close(Screen screen, Random random)
    {
        switch (random.Next(4))
        {
            case 0: menus.BeginRemoveMenu(screen, waitForTransition: random.Next(2) == 0); break;
            case 1 when menus.CurrentMenu == screen:
                menus.BeginPopActiveMenu(returnToAnchorMenuIfNeeded: true, canShowLoadingScreen: random.Next(2) == 0);
                break;
            // As a countdown may do while the player presses.
            case 2: screen.CloseMenu(); goto default;
            default: screen.CloseMenu(); break;
        }
    }

    Screen Push(Random random)
    {
        var screen = new Screen(left)
        {
            MenuRoomRequest = random.Next(-1, 3), MenuReplaceType = (ReplaceType)random.Next(2),
            SystemBarMode = SystemBarModeType.Ignore,
        };
        new SceneObject($"{pushes++}", new RectTransform()) { screen }.Awaken();
        menus.BeginPushChildMenu(screen, menus);
        return screen;
    }

    IEnumerator<Wait> EnterAsync(int type, int frames, Action<RoomController?> onEntered)
    {
        for (var i = 0; i < frames; i++) yield return Wait.NextFrame;
        room = new Room(type);
        onEntered(room);
    }

    sealed class Screen(List<string> left) : VyrnMenu
    {
        public override void OnPop() => left.Add(Object.Name);
    }

    sealed class Room(int type) : RoomController
    {
        public override int RoomType => type;

        public override void OnControllerEvent(VyrnMenu? menu, string message, object? data)
        {
        }
    }
}
