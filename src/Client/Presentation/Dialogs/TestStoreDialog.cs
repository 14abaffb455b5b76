using Ostrevan.Client;

namespace PlatformIndependent;

/// <summary>The counter of the <see cref="TestStore"/>.</summary>
public sealed class TestStoreDialog : MessageDialog
{
    const string Address = "MessageDialog/PF_Menu_TestStore";

    TestStore.Answer answer = TestStore.Answer.Pay;

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new TestStoreDialog();
        return Build(menu, above: [], below:
        [
            Kit.Row(
                Kit.Button("[TEST_STORE_REFUSE]", () => menu.End(TestStore.Answer.Refuse)),
                Kit.Button("[TEST_STORE_DELAY]", () => menu.End(TestStore.Answer.Delay)),
                Kit.Button("[TEST_STORE_TWICE]", () => menu.End(TestStore.Answer.Twice))),
        ]);
    }

    [Sample]
    static MenuData Sample() =>
    Describe(new StorePurchasableItem { DisplayName = "A purse of crowns", LocalizedPrice = "$4.99" }, _ => { });

    public static void Show(PurchasableItem item, Action<TestStore.Answer> onAnswered) =>
        ShowMessageDialog(null, Describe(item, onAnswered), Address);

    public override void CallResultsDelegate(Result result) =>
        InputResultsDelegate?.Invoke((int)(result == Result.Accept ? answer : TestStore.Answer.Cancel), "");

    void End(TestStore.Answer chosen)
    {
        answer = chosen;
        OnButtonConfirm();
    }

    static InitData Describe(PurchasableItem item, Action<TestStore.Answer> onAnswered) => new(
        "[TEST_STORE_HEADER]",
        "[TEST_STORE_BODY]".Localize(item.DisplayName, item.GetLocalizedPriceString(System.Globalization.CultureInfo.CurrentCulture)),
        "[CANCEL_HEADER]", "[TEST_STORE_PAY]", inputResultsDelegate: (chosen, _) =>
            onAnswered((TestStore.Answer)chosen), layoutData: new LayoutData { IsRisky = true },
        forceEnableInput: true);
}
