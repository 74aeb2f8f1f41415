namespace Velmorin.PortalSdk.Config;

public enum EnvironmentEnum
{
    Dev = 0,
    Prod = 1,
}
