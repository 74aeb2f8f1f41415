namespace Velmorin.Client.Shell;

/// <summary>Opens the help desk's page for a new request.</summary>
public interface ISupport
{
    void OpenSupportRequest();
}
