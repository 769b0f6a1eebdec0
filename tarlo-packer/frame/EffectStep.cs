using System.Text.Json;
using Tarlo.Toolkit;
using TarloData;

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
                EmitterLook[] looks = EffectFile.readLooks(bytes);
                foreach (EmitterLook look in looks)
                    if (look.picture != "" && !content.pictures.Value.has(look.picture))
                        problems.Add(new Problem(content.nameOf(path), 1, $"no sheet has the picture \"{look.picture}\""));
                foreach (int hit in hitsWithoutBurst("effects/" + name, looks))
                    problems.Add(new Problem(content.nameOf(path), 1, $"a skill phase hits at {hit} ms, and nothing bursts then"));
            }
            catch (InvalidDataException e)
            {
                problems.Add(e.InnerException is JsonException slip
                    ? new Problem(content.nameOf(path), JsonFile.lineOf(slip), JsonFile.reasonOf(slip))
                    : new Problem(content.nameOf(path), 1, e.Message));
            }
            yield return PackOutput.of("effects/" + name + ".prefab", "effects", bytes);
        }
    }

    /// <summary>Damage that the eye doesn't see coming feels late, however exact it is.</summary>
    private static IEnumerable<int> hitsWithoutBurst(string name, EmitterLook[] looks)
    {
        var bursts = looks.SelectMany(look => look.bursts.Select(burst => look.delay + burst.at)).ToHashSet();
        var phases = new List<GBattleSkillPhaseConfig>();
        GBattleSkillPhaseConfig.getGDic()?.forEachValue(phases.Add);
        return phases.Where(phase => phase.animName == name).SelectMany(phase => phase.damageNode).Select(node => (int)MathF.Round(node[0] * 1000)).Where(hit => !bursts.Contains(hit));
    }
}
