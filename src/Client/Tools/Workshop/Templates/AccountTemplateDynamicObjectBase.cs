using static Ostrevan.AccountUtility;

namespace Ostrevan.Client;

/// <summary>One value of an account template, as a developer chooses it.</summary>
/// <param name="name">What the log calls it.</param>
public abstract class AccountTemplateDynamicObjectBase(string headingText, string name)
{
    public string HeadingText => headingText;

    /// <summary>Brings the value into its allowed form.</summary>
    /// <returns>Whether it had that form already.</returns>
    public abstract bool ValidateCurrent();

    public void OnApplyChangesCalled(AccountChangerUtility template)
    {
        if (!ValidateCurrent()) Debug.LogWarning($"{name} was invalid, so we are making it valid again!");
        Write(template);
    }

    /// <summary>What changes it.</summary>
    public abstract SceneObject CreateControl();

    protected abstract void Write(AccountChangerUtility template);
}
