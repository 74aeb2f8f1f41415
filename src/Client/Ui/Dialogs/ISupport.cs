namespace Velmorin.Client.Ui;

/// <summary>Opens the help desk's page for a new request.</summary>
public interface ISupport
{
    void OpenSupportRequest();
}
