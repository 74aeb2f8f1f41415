namespace Velmorin.Client.Ui;

/// <summary>For layouts with a figure that never changes: it is there while its node is active, as a picture with an address is.</summary>
public sealed class AddressableSpine(string spineName) : AddressableSkeletonDataLoader
{
    protected override void OnEnabled() => Life.Start(() => Load(spineName));

    protected override void OnDisabled() => Release();
}
