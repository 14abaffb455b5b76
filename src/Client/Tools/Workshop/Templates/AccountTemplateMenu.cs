/*
 * Loads account templates as JSON, shows the chosen one as rows of editable values and sends the
 * result to the server. LoadData has to come before OnEnter, because the menu data decides where
 * the documents come from and whether submitting makes an account or changes the current one.
 * OnEnter leads to Show and on to UpdateTemplate, which fills currentDataObjects;
 * GetCurrentTemplate reads the edits back from those objects and not from the controls.
 */
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client;

/// <summary>Where developers make an account of any kind, or change the one they play, from a template of the server's.</summary>
public sealed partial class AccountTemplateMenu : VyrnMenu
{
    readonly List<AccountTemplateDynamicObjectBase> currentDataObjects = [];
    Dictionary<string, AccountChangerUtility> templates = [];
    /// <summary>
    /// Null until Show has run. UpdateTemplate does not touch it before then, because templates is
    /// still empty and the name is not found.
    /// </summary>
    AccountChangerDataUtility choices = null!;
    string selectedTemplate = "", heroName = "";

    /// <param name="isEngagementMenu">Opened from the title screen, where a template makes a new account.</param>
    public sealed class AccountTemplateData(bool isEngagementMenu) : MenuData
    {
        public bool IsEngagementMenu { get; } = isEngagementMenu;

        /// <summary>The templates and what they choose from, for who does not ask the server.</summary>
        public (string Templates, string Choices)? Documents { get; init; }
    }

    public required ScrollView Values { get; init; }
    public AccountTemplateData? ThisAccountTemplateData { get; private set; }
    /// <summary>
    /// Also false when no data of the right type was given, and submitting then changes the account
    /// being played.
    /// </summary>
    bool MakesAccount => ThisAccountTemplateData?.IsEngagementMenu == true;

    /// <summary>For the account that is being played.</summary>
    public static void InitialiseCheats() => CheatsMenu.AddCheat("Account", new CheatData("Change by a template", static () =>
    {
        CheatsMenu.Close();
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_AccountTemplate, new AccountTemplateData(isEngagementMenu: false));
    }, "Its level, gear, purse, citadel and place in the story."));

    public override void LoadData(MenuData? menuData)
    {
        ThisAccountTemplateData = menuData as AccountTemplateData;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        base.OnEnter();
        // Entering again keeps the loaded templates and the edits made so far.
        if (templates.Count > 0) return;
        if (ThisAccountTemplateData?.Documents is { } documents) Show(documents);
        else Ask((ClientRoom room) => room.Do_GetAccountTemplates(), Show, CloseMenu);
    }

    void Show((string Templates, string Choices) documents)
    {
        templates = ConvertJsonToAccountTemplateDictionary(documents.Templates)!;
        choices = ConvertJsonToAccountChangerData(documents.Choices)!;
        // Drawn once per load, so switching templates proposes the same name again. The number is
        // padded to five digits: 42 gives Template_00042.
        heroName = $"Template_{Random.Shared.Next(100_000):00000}";
        UpdateTemplate(templates.Keys.First());
    }

    public void UpdateTemplate(string name)
    {
        // Picking the template already shown must not rebuild the rows, as that would throw the
        // edits away.
        if (name == selectedTemplate || !templates.TryGetValue(name, out var template)) return;
        selectedTemplate = name;
        currentDataObjects.Clear();
        currentDataObjects.AddRange(AccountTemplateValues.Create(template, choices, MakesAccount ? heroName : null));
        var names = templates.Keys.ToArray();
        // The array fixes the order of the names, so that the index from the dropdown leads back
        // to the right key. A choice calls this method again and replaces all rows, the chooser
        // included.
        var chooser = Kit.Dropdown(names, Array.IndexOf(names, name), index => UpdateTemplate(names[index]));
        Values.SetRows([SettingsRow.Create("Account Template", "", chooser),
            .. currentDataObjects.Select(value => SettingsRow.Create(value.HeadingText, "", value.CreateControl()).Object)]);
    }

    public AccountChangerUtility GetCurrentTemplate()
    {
        // Starts empty and not from the chosen template, so only what the values write is sent.
        // They run in list order, and some build on what earlier ones wrote.
        var template = new AccountChangerUtility();
        foreach (var value in currentDataObjects) value.OnApplyChangesCalled(template);
        return template;
    }

    public void OnSubmitTemplateButton()
    {
        var template = JsonUtility.SerializeObject(GetCurrentTemplate());
        if (MakesAccount) Ask((ClientRoom_Login room) => room.Do_ApplyInitialAccountTemplate(template), TakeOver);
        else Ask((ClientRoom room) => room.Do_ApplyAccountTemplates(template), _ => CloseMenu());
    }

    static void TakeOver(LoginResult? login)
    {
        // Without a login, or when TakeLogin does not accept it, the menu stays open and the game
        // is not restarted.
        if (login == null || !UserPreferences.Connection.TakeLogin(login)) return;
        StructureController.Inst!.IsAccountRestored = true;
        MessageDialog.ShowMessage(
            "Account Created", "The game will now restart with your newly created account", "[RESTART_HEADER]",
            resultsDelegate: _ => StructureController.RestartGame());
    }
}
