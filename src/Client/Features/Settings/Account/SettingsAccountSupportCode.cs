using System.Net;
using QRCoder;
using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

/// <summary>Shows the code by which the support finds the account, also as a picture that leads a phone to the support's form.</summary>
public sealed class SettingsAccountSupportCode : VyrnMenu
{
    const float PictureSize = 420, LongestLoading = 3;
    const int PixelsPerModule = 20;

    Sprite? picture;

    public required Image QRCodeImage { get; init; }
    public required Label SupportIdText { get; init; }
    public required Label TimeRemainingText { get; init; }
    public required Button RegenButton { get; init; }
    public required Button BrowserButton { get; init; }

    string supportId = "";
    TaskHandle wait;

    [Template(AssetAddressConstants.Menu_AccountSupportCode)]
    static SceneObject Build()
    {
        var menu = new SettingsAccountSupportCode
        {
            QRCodeImage = new Image { KeepsAspect = true, RaycastTarget = false, Alpha = 0 }, SupportIdText = Kit.Heading(""),
            TimeRemainingText = AccountForm.About(""), RegenButton = Kit.Button("[SUPPORT_CODE_NEW]"),
            BrowserButton = Kit.CallToAction("[SUPPORT_CODE_FORM]"),
        };
        menu.RegenButton.Clicked = menu.OnRegenerateButton;
        menu.BrowserButton.Clicked = menu.OnBrowserButton;
        menu.InitialSelection = menu.BrowserButton.Rectangle;
        return Kit.Popup(AccountForm.Title("[SUPPORT_CODE_HEADER]"), menu, AccountForm.About("[SUPPORT_CODE_HELP]"), menu.SupportIdText,
            Kit.Row(new SceneObject("Code", new RectTransform()) { menu.QRCodeImage }.Sized(PictureSize, PictureSize)),
            menu.TimeRemainingText,
            Kit.Row(menu.RegenButton, menu.BrowserButton));
    }

    [Sample]
    static MenuData Sample() => new InitData("7K3MQ2XP");

    /// <summary>Shown when the code has come, or when it takes too long.</summary>
    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData known)
        {
            ShowCode(known.Code);
            base.LoadData(menuData);
            return;
        }
        AskForCode(regenerate: false);
        Engine.Tasks.Start(TimeOutAsync(), under: Object);
    }

    protected override void OnDestroyed()
    {
        picture?.Dispose();
        base.OnDestroyed();
    }

    IEnumerator<Wait> TimeOutAsync()
    {
        yield return Wait.Seconds(LongestLoading);
        SetAsLoaded();
    }

    void AskForCode(bool regenerate)
    {
        SupportIdText.SetLocalizedText("[LOADING]");
        wait.Kill();
        RegenButton.Interactable = false;
        BrowserButton.Interactable = false;
        Ask((ClientRoom room) => room.Do_GetSupportId(regenerate), Show, KeepCode);
    }

    /// <summary>Whoever has none yet finds nothing here.</summary>
    void KeepCode()
    {
        if (supportId == "") CloseMenu();
        else Show(supportId);
    }

    void Show(string code)
    {
        var now = NetMember!.GetDate();
        if (code != "" && code != Settings.CachedSupportId) (Settings.CachedSupportId, Settings.LastSupportIdRegenDate) = (code, now);
        if (code != "") ShowCode(code);
        ShowWait();
        BrowserButton.Interactable = true;
        SetAsLoaded();
    }

    void ShowWait()
    {
        var elapsed = NetMember!.GetDate() - Settings.LastSupportIdRegenDate;
        RegenButton.Interactable = OncePerDay.IsOver(elapsed) && Settings.CachedSupportId != "";
        TimeRemainingText.Object.SetActive(!RegenButton.Interactable);
        var (hours, minutes) = OncePerDay.GetTimeLeft(elapsed);
        TimeRemainingText.SetLocalizedText("[ERROR_REGENERATE_SUPPORTID_TOO_SOON]", hours, minutes);
        wait = OncePerDay.LookAgain(this, wait, elapsed, ShowWait);
    }

    void ShowCode(string code)
    {
        SupportIdText.Text = supportId = code;
        picture?.Dispose();
        QRCodeImage.Sprite = picture = new Sprite("SupportCode", Paint(GetUrl()));
        QRCodeImage.Alpha = 1;
    }

    static Texture Paint(string text)
    {
        using var code = QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.Q);
        var modules = code.ModuleMatrix;
        var size = code.ModuleMatrix.Count * PixelsPerModule;
        var pixels = new byte[size * size * 4];
        for (var i = 0; i < pixels.Length; i++)
        {
            var x = i / 4 % size;
            var y = i / 4 / size;
            var isInk = modules[y / PixelsPerModule][x / PixelsPerModule];
            pixels[i] = i % 4 == 3 || !isInk ? byte.MaxValue : byte.MinValue;
        }
        return new Texture(size, size, pixels);
    }

    /// <summary>Of the support's form, with what the player would have to write there.</summary>
    string GetUrl()
    {
        var variables = GameVariables.Inst;
        (string Field, string Value)[] fields =
        [
            (variables.AccountSupportSupportIdFieldId, supportId),
            (variables.AccountSupportOnlineIdFieldId, NetMember?.PlatformUserName is { Length: > 0 } name ? name : "unknown"),
            (variables.AccountSupportPlatformFieldId, "android"),
            (variables.AccountSupportHeroLevelFieldId, $"{Math.Max(1, NetMember?.HighestHeroLevel ?? 1)}"),
        ];
        return variables.AccountSupportURL
            + string.Join('&', fields.Select(field => $"{WebUtility.UrlEncode(field.Field)}={WebUtility.UrlEncode(field.Value)}"));
    }

    public void OnBrowserButton() => WebViewMenu.Follow(GetUrl(), secure: true, isComplete: true);

    public void OnRegenerateButton() => AskForCode(regenerate: true);

    /// <summary>For a code that is known already, so that no server is asked.</summary>
    public sealed class InitData(string code) : MenuData
    {
        public string Code { get; } = code;
    }
}
