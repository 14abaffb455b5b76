using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Tells in passing what each change of gear has brought, one after the other, and goes.</summary>
public class EquippedCalloutMenu : VyrnMenu, IReusableMenu
{
    const float Margin = 40;

    readonly Queue<InitData> equipmentChanges = [];
    TaskHandle showing;
    bool isOver;

    public required EquippedCallout ActiveCallout { get; init; }
    /// <summary>Seconds.</summary>
    public float DisplayTime { get; init; } = 2;
    public float TransitionInTime { get; init; } = 0.25f;
    public float TransitionOutTime { get; init; } = 0.25f;

    [Template(AssetAddressConstants.Menu_EquippedItemCallout)]
    static SceneObject Build()
    {
        var menu = new EquippedCalloutMenu { ActiveCallout = EquippedCallout.Create(), MenuReplaceType = ReplaceType.PopOver };
        return Kit.Menu(menu, menu.ActiveCallout.Object);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(
        member.GetItem(Samples.WornItem(member))!.GetProgress(0, disableItemAbilities: false),
        member.Items[^1].GetProgress(0, disableItemAbilities: false));

    public override void LoadData(MenuData? menuData)
    {
        equipmentChanges.Enqueue(menuData!.As<InitData>());
        base.LoadData(menuData);
    }

    /// <summary>A change that comes while a card is shown waits for its turn.</summary>
    public bool TryReuse(MenuData data)
    {
        if (data is not InitData change || isOver) return false;
        equipmentChanges.Enqueue(change);
        return true;
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == MenuEvent_OnPushComplete)
            showing = Engine.Tasks.StartSingle(ShowChangesAsync(), showing, SingleRule.Keep, under: Object);
        return base.OnControllerEvent(message, data);
    }

    /// <summary>Below, unless that would cover what the player wants to press. A popup may open under the card at any time.</summary>
    protected override void OnLateUpdate()
    {
        base.OnLateUpdate();
        ActiveCallout.Object.Placed(new Vector2(0.5f, 0), new Vector2(0, Margin));
        var area = ActiveCallout.Rectangle!.GetWorldArea();
        if (Selectable.All.Any(control => control.IsCallToAction() && control.Rectangle!.GetWorldArea().Overlaps(area)))
            ActiveCallout.Object.Placed(
                new Vector2(0.5f, 1), new Vector2(0, -Margin - SystemBarLook.GetBottom(Engine.Screen.Orientation == Orientation.Portrait)));
    }

    IEnumerator<Wait> ShowChangesAsync()
    {
        var card = ActiveCallout.CanvasController;
        while (equipmentChanges.TryDequeue(out var change))
        {
            ActiveCallout.SetData(NetMember!, NetMember!.GetActiveHero()!, change.EquippedItem, change.UnequippedItem);
            yield return Wait.For(card.BeginFade(0, 1, TransitionInTime));
            yield return Wait.Seconds(DisplayTime);
            yield return Wait.For(card.BeginFade(1, 0, TransitionOutTime));
        }
        isOver = true;
        CloseMenu();
    }

    /// <param name="equippedItem">None when an item was taken off.</param>
    /// <param name="unequippedItem">None when the slot was empty.</param>
    public sealed class InitData(ItemDataProgress? equippedItem, ItemDataProgress? unequippedItem) : MenuData
    {
        public ItemDataProgress? EquippedItem { get; } = equippedItem;
        public ItemDataProgress? UnequippedItem { get; } = unequippedItem;
    }
}
