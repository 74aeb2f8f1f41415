namespace Velmorin.SharedRules;

/// <summary>One batch of commands on its way to the server.</summary>
public sealed class ExecuteCommandsRequestDTO
{
    /// <summary>In the order in which they ran on the client.</summary>
    public List<ExecuteCommandRequestDTO> Commands { get; set; } = [];

    /// <summary>The client's state hash after all of them.</summary>
    public int StateHash { get; set; }
}

public sealed class ExecuteCommandRequestDTO
{
    /// <summary>Simple class name of the command.</summary>
    public string? CommandType { get; set; }

    /// <summary>The command as compact JSON text.</summary>
    public string? CommandData { get; set; }
}
