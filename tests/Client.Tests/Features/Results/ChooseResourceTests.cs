using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class ChooseResourceTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));
    (string[] Names, int[] Amounts) chosen = ([], []);

    public void Dispose() => bench.Dispose();

    ChooseResourceMenu Open(int amount, bool isSpent, params string[] selected)
    {
        var hashes = new[] { "Ore", "Food", "PotionHealth" }.Select(name => ResourceCache.TypeHash[name]);
        bench.Primary.BeginPushChildMenu("PF_Menu_ChooseResource", new ChooseResourceMenu.InitData(
            "", "", "", amount, (names, amounts) => chosen = (names, amounts), ShopColorScheme.None, hashes,
            selected.Select(name => ResourceCache.TypeHash[name]), isSpent, !isSpent));
        bench.Frames(60);
        return Assert.IsType<ChooseResourceMenu>(bench.Primary.CurrentMenu);
    }

    static void Press(ChooseResourceMenu menu, int item, int times)
    {
        for (var i = 0; i < times; i++) menu.Items[item].ButtonIncrement.OnSubmit();
    }

    [Fact]
    public void UnitsAreSpreadUntilNoneIsLeft()
    {
        var menu = Open(4, isSpent: false, "Ore", "Ore", "Food");
        Assert.False(menu.ConfirmSelectionButton.Interactable);
        Press(menu, 1, 3);
        Assert.All(menu.Items, item => Assert.False(item.ButtonIncrement.Interactable));
        // Only what is left out turns grey.
        Assert.Equal([true, true, false], menu.Items.Select(item => item.PictureButton.Interactable));
        menu.Items[0].ButtonDecrement.OnSubmit();
        Press(menu, 2, 1);
        menu.ConfirmSelectionButton.OnSubmit();
        Assert.Equal([("Ore", 1), ("Food", 2), ("PotionHealth", 1)], chosen.Names.Zip(chosen.Amounts));
    }

    /// <summary>The picture takes a tenth of the whole, the buttons one.</summary>
    [Fact]
    public void ManyAreSpreadQuicklyAndToTheLastOne()
    {
        var menu = Open(300, isSpent: false);
        for (var i = 0; i < 7; i++) menu.Items[0].PictureButton.OnSubmit();
        menu.Items[0].ButtonDecrement.OnSubmit();
        Press(menu, 1, 1);
        for (var i = 0; i < 3; i++) menu.Items[2].PictureButton.OnSubmit();
        menu.ConfirmSelectionButton.OnSubmit();
        Assert.Equal([("Ore", 209), ("Food", 1), ("PotionHealth", 90)], chosen.Names.Zip(chosen.Amounts));
    }

    [Fact]
    public void ThousandsAreSpreadWithinSecondsByAHeldButton()
    {
        var menu = Open(2880, isSpent: false);
        menu.Items[0].ButtonIncrement.OnPointerDown(new PointerData());
        bench.Frames(600);
        Assert.True(menu.ConfirmSelectionButton.Interactable);
    }

    [Fact]
    public void ThousandsAreWrittenAsElsewhere()
    {
        var texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
        try
        {
            texts.BeginSetLanguage(LocalizationCodesUtility.LanguageType.English);
            Assert.Equal("0 of 2,880 chosen", Open(2880, isSpent: false).SelectionCountLabel.Text);
        }
        finally
        {
            texts.Object.Destroy();
        }
    }

    [Fact]
    public void NobodyGivesMoreThanThereIs()
    {
        var menu = Open(50, isSpent: true);
        Press(menu, 2, 50);
        Assert.Equal((false, true), (menu.Items[2].ButtonIncrement.Interactable, menu.Items[0].ButtonIncrement.Interactable));
    }

    [Fact]
    public void AnotherChoiceTakesThePlaceOfASingleOne()
    {
        var menu = Open(1, isSpent: false);
        Press(menu, 0, 1);
        Press(menu, 1, 1);
        menu.ConfirmSelectionButton.OnSubmit();
        Assert.Equal([("Food", 1)], chosen.Names.Zip(chosen.Amounts));
    }

    /// <summary>Also after another one was pressed.</summary>
    [Fact]
    public void AGamepadsShoulderButtonsChooseWhatItPointsAt()
    {
        var input = new ControllerManager();
        var place = new SceneObject("Input") { input }.Awaken();
        bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 0, Name: "Xbox"));
        Push(GamepadButton.Start);
        var menu = Open(4, isSpent: false);
        PointAt(0);
        Push(GamepadButton.South);
        PointAt(1);
        Push(GamepadButton.RightBumper);
        Push(GamepadButton.RightBumper);
        Push(GamepadButton.LeftBumper);
        PointAt(2);
        Push(GamepadButton.RightBumper);
        Assert.Equal([false, false, true], menu.Items.Select(item => item.Callouts[1].ActiveInHierarchy));
        menu.ButtonContinue();
        Assert.Equal([("Ore", 1), ("Food", 1), ("PotionHealth", 1)], chosen.Names.Zip(chosen.Amounts));
        place.Destroy();
        bench.Frames(1);

        void PointAt(int item)
        {
            input.SetVirtualMousePointerToSelectable(menu.Items[item].PictureButton);
            bench.Frames(40);
        }

        void Push(GamepadButton button)
        {
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 0, (int)button));
            bench.Frames(5);
            bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonUp, 0, (int)button));
            bench.Frames(5);
        }
    }
}
