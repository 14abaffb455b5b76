namespace Ostrevan.Client;

/// <summary>Thinks of other titles for one rank of the kingdom.</summary>
public sealed class KingdomChangeRankNameMenu : VyrnMenu
{
    const int LongestTitle = 24;

    InitData given = null!;
    string[] shown = [];

    public required Label TitleText { get; init; }
    public required VyrnInputField[] RankInputs { get; init; }
    /// <summary>One beside each input.</summary>
    public required Button[] UndoButtons { get; init; }
    public required Button SubmitButton { get; init; }

    [Template(AssetAddressConstants.Menu_KingdomChangeRankName)]
    static SceneObject Build()
    {
        KingdomChangeRankNameMenu menu = null!;
        var title = Kit.Heading("");
        VyrnInputField[] inputs = [AccountForm.Field("[KINGDOM_RANK_FORM_0]", InputContent.Any),
            AccountForm.Field("[KINGDOM_RANK_FORM_1]", InputContent.Any)];
        menu = new KingdomChangeRankNameMenu
        {
            TitleText = title, RankInputs = inputs,
            UndoButtons = [.. inputs.Select((_, form) =>
                Kit.IconButton("SA_MenuIcons[undo]", () => menu.OnButtonRevertNamePressed(form), size: 64))],
            SubmitButton = Kit.CallToAction("[KINGDOM_ADMIN_SAVE]", () => menu.OnButtonSavePressed()),
            MenuRoomRequest = (int)RoomType.Social,
        };
        AccountForm.Bind(menu.RefreshButtons, menu.RefreshButtons, menu.SubmitButton, inputs);
        foreach (var input in inputs) input.CharacterLimit = LongestTitle;
        return Kit.Popup(title, menu, [Kit.Text("[KINGDOM_RANK_NAMES_DESC]", alignment: Anchor.MiddleCenter).Object,
            .. inputs.Zip(menu.UndoButtons, static (input, undo) => Kit.Row(12, input.Object.Sized(flexible: 1), undo.Object)),
            Kit.Row(menu.SubmitButton)]);
    }

    [Sample]
    static MenuData Sample() => new InitData((int)Kingdom.KingdomRankType.Captain, () => { });

    public override void LoadData(MenuData? menuData)
    {
        given = menuData!.As<InitData>();
        TitleText.SetLocalizedText("[RANK_N_HEADER]", (int)Kingdom.KingdomRankType.Count - given.RankIndex);
        var kingdom = Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo.Kingdom!;
        shown = [.. RankInputs.Select((_, form) => kingdom.GetKingdomRankTitle(given.RankIndex, form, NetMember).Localize())];
        for (var form = 0; form < shown.Length; form++) OnButtonRevertNamePressed(form);
        base.LoadData(menuData);
    }

    void OnButtonRevertNamePressed(int form)
    {
        RankInputs[form].SetTextWithoutNotify(shown[form]);
        RefreshButtons();
    }

    void RefreshButtons()
    {
        SubmitButton.Interactable = Array.TrueForAll(RankInputs, input => input.Text.Trim() != "");
        foreach (var (form, undo) in UndoButtons.Index()) undo.Interactable = RankInputs[form].Text != shown[form];
    }

    /// <summary>What was not touched stays, also where its author's words are hidden from the player.</summary>
    public void OnButtonSavePressed()
    {
        var changes = new KingdomChanges();
        foreach (var (form, input) in RankInputs.Index())
            if (input.Text.Trim() is var title && title != shown[form]) changes.AddRankNameChange(given.RankIndex, form, title);
        if (!changes.HasChanges()) CloseMenu();
        else Ask((ClientRoom_Social room) => room.Do_SaveAdminChanges(changes), _ =>
        {
            GameNotificationMenu.ShowGameNotification(
                "[KINGDOM_NOTIFICATION_TITLE]", "[KINGDOM_ADMIN_CHANGES_SAVED]", AssetAddressUtility.KingdomIcons("kingdom_shield"));
            given.OnSaved();
            CloseMenu();
        });
    }

    public sealed class InitData(int rankIndex, Action onSaved) : MenuData
    {
        public int RankIndex { get; } = rankIndex;
        public Action OnSaved { get; } = onSaved;
    }
}
