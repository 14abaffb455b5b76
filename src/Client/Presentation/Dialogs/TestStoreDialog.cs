using System.Globalization;
using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>The counter of the <see cref="TestStore"/>.</summary>
public static class TestStoreDialog
{
    public static void Show(PurchasableItem item, Action<TestStore.Answer> onAnswered) => MessageDialog.ShowMessage(
        "[TEST_STORE_HEADER]",
        "[TEST_STORE_BODY]".Localize(item.DisplayName, item.GetLocalizedPriceString(CultureInfo.CurrentCulture)),
        "[CANCEL_HEADER]", "[TEST_STORE_PAY]",
        answer => onAnswered(answer == MessageDialog.Result.Accept ? TestStore.Answer.Pay : TestStore.Answer.Cancel),
        layoutData: new MessageDialog.LayoutData { IsRisky = true }, forceEnableInput: true);
}
