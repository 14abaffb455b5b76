namespace Reltor;

/// <summary>A value that writes and reads its own bytes.</summary>
public interface ISelfPacked<TSelf> where TSelf : ISelfPacked<TSelf>
{
    void Pack(Blob blob);
    static abstract TSelf Unpack(Blob blob);
}
