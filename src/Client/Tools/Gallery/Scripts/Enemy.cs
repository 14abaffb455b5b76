namespace Ostrevan.Client.Tools.Gallery;

sealed class Enemy
{
    public int Health { get; set; }
    public bool Flying { get; set; }
    public Dictionary<string, Attack>? Attacks { get; set; }
}
