using Kiv.Protocol;

namespace Kiv.Client.Shop;

/// <summary>Lists the players that an agent, a pack or a reward can give, with their rates.</summary>
public sealed partial class UIDialogAgentPlayerList : UIDialog
{
    public sealed class Argument : UIArgument
    {
        public AgentResponseEntity? data;
        // Both for what is no agent.
        public List<AgentStepPlayerResponseEntity> agentStepPlayerList = [];
        public eAgentTypeCode agentTypeCode = eAgentTypeCode.INVALID;
    }
}
