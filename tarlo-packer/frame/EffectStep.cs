using Tarlo.Toolkit;

namespace Tarlo.Packer;

/// <summary>Particle effects. Each is read once, so that a mistake shows here and not in the game.</summary>
public sealed class EffectStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        foreach (string path in content.files("effects", "*.json"))
        {
            byte[] bytes = File.ReadAllBytes(path);
            string name = Path.GetFileNameWithoutExtension(path);
            try
            {
                foreach (EmitterLook look in EffectFile.readLooks(bytes))
                    if (look.picture != "" && !content.pictures.Value.has(look.picture))
                        problems.Add(new Problem(content.nameOf(path), 1, $"no sheet has the picture \"{look.picture}\""));
            }
            catch (InvalidDataException e)
            {
                problems.Add(new Problem(content.nameOf(path), 1, e.Message));
            }
            yield return PackOutput.of("effects/" + name + ".prefab", "effects", bytes);
        }
    }
}
