/*
 * Points randomly made artifact commands at targets where they can take effect: slot commands at
 * one of the first two slots, and materia commands at the first materia of an artifact that has
 * one.
 */
namespace Velmorin.SharedRules.Tests;

sealed class ArtifactsInRandomPlay : RandomPlayPart
{
    public override void Aim(CommandDataBase command, DualRun run, System.Random random)
    {
        switch (command)
        {
            case ArtifactEnhanceCommand draw: draw.Index = random.Next(2); break;
            case ArtifactAcceptEnhanceCommand keep: keep.Index = random.Next(2); break;
            case ArtifactMateriaUpgradeCommand raise: (raise.Uid, raise.MateriaId) = (WithMateria(), 0); break;
            case ArtifactMateriaLimitBreakCommand limit: (limit.Uid, limit.MateriaId) = (WithMateria(), 0); break;
        }

        // Until some artifact has a materia the uid is "none", so the command is still played but
        // names no such artifact.
        string WithMateria() => run.Profile.Artifacts.OwnedArtifacts.Find(artifact => artifact.Materias.Count > 0)?.UId ?? "none";
    }
}
