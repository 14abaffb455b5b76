/*
 * Builds the menu's screen from an empty scroll view, which the menu fills with rows later, and a
 * footer button that submits them. The sample brings its own documents, so it is shown without
 * asking the server.
 */
using Ostrevan.Client.Tools;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client;

public sealed partial class AccountTemplateMenu
{
    [Template(AssetAddressConstants.Menu_AccountTemplate)]
    static SceneObject Build()
    {
        var menu = new AccountTemplateMenu { SystemBarMode = SystemBarModeType.None, Values = Kit.Scroll() };
        return Kit.Screen("Account Template", menu, menu.Values.Object.Growing(),
            RowList.Footer(Kit.CallToAction("Submit", menu.OnSubmitTemplateButton)));
    }

    [Sample]
    static AccountTemplateData CreateSample() => new(isEngagementMenu: true)
    {
        Documents = (
            JsonUtility.SerializeObject(new Dictionary<string, AccountChangerUtility> { ["Sample"] = new() { HeroLevel = 12 } }),
            GetAccountRangeDataJson()),
    };
}
