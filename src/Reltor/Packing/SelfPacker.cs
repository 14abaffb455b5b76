namespace Reltor;

sealed class SelfPacker<T> : Packer<T> where T : ISelfPacked<T>
{
    public override void Write(Blob blob, T value) => value.Pack(blob);

    public override T Read(Blob blob) => T.Unpack(blob);
}
