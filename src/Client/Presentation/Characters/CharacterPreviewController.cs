namespace Ostrevan.Client;

/// <summary>Shows a character that the player can turn.</summary>
public sealed class CharacterPreviewController : ConversationCharacterLoader
{
    public static CharacterPreviewController Create()
    {
        var preview = new CharacterPreviewController();
        preview.Build().Add(new SceneObject("Touch", new RectTransform().Stretch())
        {
            new FigureTouch(() => preview.CharacterRender?.CharacterAnimator),
        });
        return preview;
    }
}
