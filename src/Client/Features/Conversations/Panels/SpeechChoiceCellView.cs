namespace Ostrevan.Client;

/// <summary>One answer as the player reads it.</summary>
/// <param name="Text">A key.</param>
public readonly record struct SpeechChoice(string FileBase, string Text, bool Available);

public sealed class SpeechChoiceCellView : VyrnBehaviour
{
    static readonly Color closed = new(0.5f, 0.5f, 0.5f);

    public required Button Button { get; init; }
    public required TWImage LockIcon { get; init; }
    public required TWImage EmotionIcon { get; init; }
    public required Label Text { get; init; }
    public required CanvasGroupController AlphaController { get; init; }
    public required MenuTransition PopTransition { get; init; }

    public int DataIndex { get; private set; }
    public event Action<SpeechChoiceCellView>? OnClicked;

    public void SetData(int dataIndex, in SpeechChoice choice)
    {
        DataIndex = dataIndex;
        var isOpen = Button.Interactable = choice.Available;
        EmotionIcon.SetImageAddress(AssetAddressUtility.ConversationIcon(choice.FileBase), isOpen ? Color.White : closed);
        Text.SetLocalizedText(choice.Text);
        if (isOpen) LockIcon.ClearImage();
        else LockIcon.SetImageAddress(
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ConversationIcons, "locked"), closed);
        PopTransition.KillTransition();
        PopTransition.InstantReset();
        AlphaController.SetAlpha(1);
        AlphaController.EnableRaycasts();
    }

    public void OnClickedEvent() => OnClicked?.Invoke(this);
}
