namespace Ostrevan.Client;

/// <summary>A menu in which links lead on, to one of the things that it shows.</summary>
public interface ILinkedMenu
{
    /// <param name="data">Names it. What the menu does not have leaves the player where he is.</param>
    void FollowLink(string data);
}
