using Ostrevan.Client.Tests.Presentation;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class CheatMenuTests : IDisposable
{
    readonly MenuBench bench = new(new Member(validateResources: false));
    readonly SceneObject board = new("Board"), bars = new("Bars") { ActiveSelf = false };
    readonly BattleGameCheatMenu menu;

    public CheatMenuTests()
    {
        menu = new BattleGameCheatMenu
        {
            GameController = null!, StatusEffectIds = ["Burning", "Frozen"],
            DisplayModeActiveUIGroups = [new("Board", [board]), new("Bars", [bars])],
        };
        menu.Build().Awaken();
        bench.Frames(10);
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void PlayersNeverSeeIt()
    {
        menu.SetVisible(true);
        menu.CheatButton.IsOn = true;
        var mode = BattleGameCheatMenu.CheatMode.FillMana;
        menu.SetCheatMode(BattleGameCheatMenu.CheatMode.DestroyGem);
        menu.GetCheatMode(ref mode);
        Assert.Equal((false, 0, false), (menu.CheatButton.Object.ActiveSelf, menu.CanvasGroup.Alpha, menu.CanvasGroup.BlocksRaycasts));
        Assert.Equal((BattleGameCheatMenu.CheatMode.FillMana, BattleGameCheatMenu.CheatMode.Normal), (mode, menu.Mode));
    }

    [Fact]
    public void ChoicesGoRound()
    {
        menu.GetPreviousStatusEffect();
        menu.GetPreviousHealType();
        for (var i = 0; i < 4; i++) menu.GetNextLoseType();
        Assert.Equal(("Frozen", BattleActionHeal.HealType.Resistance, BattleActionHeal.HealType.Armor),
            (menu.CurrentStatusEffectId, menu.GainType, menu.LoseType));
        menu.GetNextGemType();
        Assert.Equal((0, 0), (menu.GemTypeIndex, menu.CurrentGemType));
    }

    [Fact]
    public void PartsOfTheInterfaceArePutAway()
    {
        menu.UIGroupDropdown.Value = 1;
        Assert.False(menu.UIGroupActiveToggle.IsOn);
        menu.UIGroupActiveToggle.IsOn = true;
        Assert.Equal((true, true), (board.ActiveSelf, bars.ActiveSelf));
        menu.UIGroupDropdown.Value = 0;
        menu.UIGroupActiveToggle.IsOn = false;
        Assert.Equal((false, true), (board.ActiveSelf, bars.ActiveSelf));
    }
}
