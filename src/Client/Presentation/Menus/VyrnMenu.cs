namespace Ostrevan.Client;

/// <summary>A screen, popup, dialog or bar. It lives on the stack of one <see cref="MenuSystem"/>, which calls its hooks in
/// this order: load, push, enter, activate; exit and enter again while another menu covers it; deactivate, exit, pop.
/// </summary>
public partial class VyrnMenu : VyrnBehaviour
{
    Member? _netMember;

    public Canvas? RootCanvas { get; set; }
    public CanvasGroupController? RootCanvasGroup { get; set; }
    public ReplaceType MenuReplaceType { get; set; }
    public MenuTransition? PushTransition { get; set; }
    public MenuTransition? PopTransition { get; set; }
    /// <summary>Played when a <see cref="ReplaceType.Replace"/> menu covers this one.</summary>
    public MenuTransition? ReplacedExitTransition { get; set; }
    /// <summary>Played when that menu has gone again.</summary>
    public MenuTransition? ReplacedEnterTransition { get; set; }

    /// <summary>The room that the client has to be in; -1 for any.</summary>
    public int MenuRoomRequest { get; set; } = -1;
    public string RoomContext { get; set; } = "";
    public SystemBarModeType SystemBarMode { get; set; }
    public string[] SystemBarCurrencies { get; set; } = MenuUtility.DefaultCurrencyOptions;
    public bool SystemBarShopButton { get; set; }
    public bool SystemBarWalletButton { get; set; }
    public bool SystemBarCloseButtonSpacing { get; set; }
    public AccountPrivilegeFlags RequiredAccountPrivileges { get; set; }
    /// <summary>A menu that others open over, and not one of those.</summary>
    public bool PrimaryMenu { get; set; }
    public bool CanSwapHero { get; set; } = true;
    public RectTransform? InitialSelection { get; set; }
    public bool BlockControllerBackButton { get; set; }
    /// <summary>The × of the frame. While it shows, "back" presses it.</summary>
    public Button? CloseButton { get; set; }

    /// <summary>Under whom the instance was loaded.</summary>
    public IAssetRequestor? MenuRequestor { get; set; }
    public MenuSystem? Owner { get; set; }
    public bool IsLoaded { get; set; }

    public event Action? OnMenuExited;

    /// <summary>The player's account, as soon as there is one.</summary>
    public virtual Member? NetMember => _netMember ??= Owner?.GetCurrentRoomController()?.NetMember;

    public Client? NetClient => Owner?.GetCurrentRoomController()?.NetClient;

    public virtual bool InputBlocked => Owner is { InputBlocked: true } || !IsLoaded || EnterBusyRef != 0 || BusyRef > 0;

    public int OrderInLayer => RootCanvas?.Order ?? 0;
    public bool IsPrimaryMenu => PrimaryMenu;
    public bool IsFullSystemBar => SystemBarMode == SystemBarModeType.Full;
    public bool IsCurrencySystemBar => SystemBarMode == SystemBarModeType.Currency;
    public bool HasRoomContext => RoomContext != "";
    public bool HasInitialSelection => InitialSelection != null;

    /// <summary>What the loading screen should take; below 0 for no preference.</summary>
    public virtual float LoadingMenuFadeDuration => -1;
    /// <inheritdoc cref="LoadingMenuFadeDuration"/>
    public virtual float LoadingMenuFadeDelay => -1;

    /// <summary>Whoever goes elsewhere gives up what is played here.</summary>
    public virtual bool IsLostWhenLeft => false;

    /// <summary>It comes up while players are busy with something else, and they have to notice it first.</summary>
    public virtual bool ComesByItself => false;

    /// <summary>It tells something itself. Notices wait until it has gone.</summary>
    public virtual bool HoldsNoticesBack => false;

    /// <summary>It tells something in the upper right. Notices come on the left.</summary>
    public virtual bool SendsNoticesLeft => false;

    /// <summary>It counts the time until the next day, and somebody may wait here for that.</summary>
    public virtual bool AwaitsNewDay => false;

    /// <summary>It lists what there is to do elsewhere. Whoever goes there by a link comes back here, or to what it lies over, not home.
    /// </summary>
    public virtual bool AwaitsReturn => false;

    public virtual bool IsHeroSwapSafeMenu() => CanSwapHero;
    public virtual bool CanAcceptOverrideControllerMessages() => true;
    public virtual int GetMenuRoomRequest() => MenuRoomRequest;
    public bool IsOwnersActiveMenu() => Owner is { Transitioning: false } && Owner.CurrentMenu == this;
    public bool IsValidMenuInOwner() => Owner is { Transitioning: false } && Owner.HasMenu(this);

    /// <summary>The player is in another menu, which may only lie over this one.</summary>
    public bool IsCovered => MenuFocus.FindTop() is { } top && top != this;

    public void SetMenuAssetRequestor(IAssetRequestor requestor) => MenuRequestor = requestor;

    public void SetMenuOwner(MenuSystem owner)
    {
        if (Owner != null) throw new InvalidOperationException("Owner is already set!");
        Owner = owner;
    }

    public MenuSystem? GetOwnerMenuSystem() => Owner ?? MenuSystem.All.FirstOrDefault(system => system.HasMenu(this));

    public void InitialiseSortOrderDepth(int depth)
    {
        if (RootCanvas != null) RootCanvas.Order = depth;
    }

    public void AdjustSortOrderDepth(int offset) => InitialiseSortOrderDepth(OrderInLayer + offset);

    /// <summary>What a menu is given when it is pushed.</summary>
    public abstract class MenuData
    {
        public T As<T>() where T : MenuData =>
            this as T ?? throw new InvalidCastException($"[MenuData] Invalid menu data type {GetType().Name}");
    }

    /// <summary>Names one of the things that the menu shows.</summary>
    public class EntryData(int id) : MenuData
    {
        public int Id { get; } = id;
    }
}
