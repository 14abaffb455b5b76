/*
 * Carries what a caller wants a message dialog to show and whom it should tell. InitData holds the
 * texts, callbacks and tag of one dialog, and its optional LayoutData holds the differences in
 * look; the base class holds only the flag that other kinds of dialog data need too.
 */
namespace Ostrevan.Client;

public partial class MessageDialog
{
    public abstract class MessageDialogMenuData(bool forceEnableInput) : MenuData
    {
        /// <summary>For errors: they come up whatever else is loading.</summary>
        public bool ForceEnableInput { get; } = forceEnableInput;
    }

    /// <param name="button0Text">Empty for a notice without buttons, which only <see cref="DismissDialog"/> removes.</param>
    public sealed class InitData(string title, string message, string? button0Text = DEFAULT_BUTTON_0_TEXT, string? button1Text = null,
        Action<Result>? resultsDelegate = null, LayoutData? layoutData = null, Action<int, string>? inputResultsDelegate = null,
        string? defaultInputText = null, bool forceEnableInput = false, string tag = "", bool showCloseButton = false)
        : MessageDialogMenuData(forceEnableInput)
    {
        public string Title { get; } = title;
        public string Message { get; } = message;
        public string? Button0Text { get; } = button0Text;
        /// <summary>
        /// Shown only if the first button has a text as well; null or empty leaves a dialog with
        /// one button.
        /// </summary>
        public string? Button1Text { get; } = button1Text;
        /// <summary>
        /// Can be set after construction, so that code which shows the dialog can add its own
        /// handler before the dialog reads it.
        /// </summary>
        public Action<Result>? ResultsDelegate { get; set; } = resultsDelegate;
        public LayoutData? LayoutData { get; } = layoutData;
        public Action<int, string>? InputResultsDelegate { get; } = inputResultsDelegate;
        public string? DefaultInputText { get; } = defaultInputText;
        public string Tag { get; } = tag;
        public bool ShowCloseButton { get; } = showCloseButton;
    }

    /// <summary>How one dialog differs from the others.</summary>
    public sealed class LayoutData
    {
        public enum DialogTypes { Generic, News, Input, Callout, CenteredCallout, Dropdown }

        public LayoutData()
        {
        }

        /// <summary>
        /// Starts from the default layout and fills in only the background address, derived from
        /// the environment.
        /// </summary>
        public LayoutData(int environmentId) => BackgroundImageAddress = AssetAddressUtility.DungeonBackground(environmentId);

        public DialogTypes DialogType { get; set; }
        public string? Subtitle { get; set; }
        public Color SubTitleColor { get; set; } = Color.White;
        public Color MessageColor { get; set; } = Color.White;
        public string? SubMessage { get; set; }
        /// <summary>
        /// Empty means that no background is loaded.
        /// </summary>
        public string BackgroundImageAddress { get; set; } = "";
        public bool ShowRetryHelp { get; set; }
    }
}
