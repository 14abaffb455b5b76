/*
 * Carries the data for a message dialog with several pages. Texts are kept as parallel lists, one
 * entry per page, and a single delegate receives the answer together with the page it was given
 * on.
 */
namespace Ostrevan.Client;

public partial class MessageDialogMultiple
{
    /// <param name="pageIndex">The page that was up when the player answered.</param>
    public delegate void MultipleDelegate(Result result, int pageIndex);

    /// <summary>Several messages for one dialog. A list shorter than the messages begins anew.</summary>
    public class InitDataList(
        string?[]? titles, string[]? messages, string?[]? button0Texts, string?[]? button1Texts = null,
        MultipleDelegate? resultsDelegate = null, bool forceEnableInput = false, LayoutData? layoutData = null, string dialogTag = "")
        : MessageDialogMenuData(forceEnableInput)
    {
        /// <summary>
        /// Leaves the lists, messages included, null, for a derived class that supplies its pages
        /// in another way.
        /// </summary>
        public InitDataList(bool forceEnableInput) : this(null, null, null, forceEnableInput: forceEnableInput)
        {
        }

        /// <summary>
        /// For pages that differ only in their message. Title and buttons become lists of one
        /// entry, so with three messages all three pages repeat them.
        /// </summary>
        public InitDataList(
            string[] messages, string title, string? button0Text, string? button1Text, MultipleDelegate? resultsDelegate,
            bool forceEnableInput = false, LayoutData? layoutData = null, string dialogTag = "")
            : this([title], messages, [button0Text], [button1Text], resultsDelegate, forceEnableInput, layoutData, dialogTag)
        {
        }

        public string?[]? Titles { get; } = titles;
        public string[]? Messages { get; } = messages;
        public string?[]? Button0Text { get; } = button0Texts;
        public string?[]? Button1Text { get; } = button1Texts;
        public MultipleDelegate? ResultDelegate { get; } = resultsDelegate;
        public LayoutData? LayoutData { get; } = layoutData;
        public string DialogTag { get; } = dialogTag;
    }
}
