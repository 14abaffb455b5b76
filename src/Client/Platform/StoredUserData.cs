namespace Ostrevan.Client;

/// <summary>Lets the rules read and keep the player's choices.</summary>
public sealed class StoredUserData : IUserData
{
    public float TextSpeed => UserPreferences.Settings.ConversationTextAnimationMultiplier;

    public bool GetBool(string key, bool defaultValue) => SaveDataManager.GetBool(key, defaultValue);

    public void SetBool(string key, bool value, bool save)
    {
        SaveDataManager.SetBool(key, value);
        if (save) SaveDataManager.Inst.SaveCoroutineImmediate();
    }
}
