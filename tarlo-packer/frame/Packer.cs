using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json;
using Tarlo.Packer.Checks;
using Tarlo.Packer.Shipping;

namespace Tarlo.Packer;

/// <summary>Brings the packed files up to date: only what changed is made anew, and mistakes leave the last good files as they are.</summary>
public sealed class Packer(ContentTree content, IReadOnlyList<IPackStep> steps, TextWriter log)
{
    /// <summary>False when the content has mistakes.</summary>
    public bool pack()
    {
        Directory.CreateDirectory(content.staging);
        using var alone = waitForOthers();
        var watch = Stopwatch.StartNew();
        var stamps = Stamps.read(content.stamps);
        string sources = Stamps.digestOfTree(content.content);
        var shipment = new Shipment(content);
        if (stamps.sources == sources && shipment.isWhole(stamps) && stamps.outputs.Keys.All(path => File.Exists(Path.Combine(content.staging, path))))
        {
            shipment.linkSource();
            log.WriteLine("content: nothing to do");
            return true;
        }

        var problems = new List<Problem>();
        var outputs = plan(problems);
        if (report(problems))
            return false;

        var changed = outputs.Where(output => stamps.outputs.GetValueOrDefault(output.path) != output.key
            || !File.Exists(Path.Combine(content.staging, output.path))).ToList();
        // Written again at the end: if packing breaks off, nobody knows any more what the files hold.
        File.Delete(content.stamps);
        var made = new ConcurrentBag<PackOutput>();
        var failures = new ConcurrentBag<Problem>();
        Parallel.ForEach(Partitioner.Create(changed, EnumerablePartitionerOptions.NoBuffering), output =>
        {
            try
            {
                write(output.path, output.make());
                made.Add(output);
            }
            catch (Exception e) when (e is InvalidDataException or IOException)
            {
                failures.Add(new Problem(output.group, 1, $"{output.path}: {e.Message}"));
            }
        });

        foreach (string path in stamps.outputs.Keys.Except(outputs.Select(output => output.path)).ToList())
        {
            File.Delete(Path.Combine(content.staging, path));
            stamps.outputs.Remove(path);
        }
        foreach (PackOutput output in made)
            stamps.outputs[output.path] = output.key;
        List<string> shipped = shipment.update(stamps);
        stamps.sources = failures.IsEmpty ? sources : "";
        stamps.write(content.stamps);

        foreach (var group in made.GroupBy(output => output.group).OrderBy(group => group.Key, StringComparer.Ordinal))
            log.WriteLine($"packed {group.Key}{(group.Count() > 1 ? $" ({group.Count()} files)" : "")}");
        log.WriteLine($"content: {made.Count} of {outputs.Count} files packed in {watch.Elapsed.TotalSeconds:0.0} s");
        if (shipped.Count > 0)
            log.WriteLine($"shipped {string.Join(", ", shipped.Take(6))}{(shipped.Count > 6 ? $" and {shipped.Count - 6} more" : "")}");
        return !report([.. failures]);
    }

    /// <summary>Reads everything and reports what is wrong, without packing. A release lets no warning pass.</summary>
    public bool check(bool isRelease = false, params IReadOnlyList<IContentCheck> checks)
    {
        var problems = new List<Problem>();
        int count = plan(problems).Count;
        foreach (IContentCheck closer in checks)
            try
            {
                closer.run(content, problems);
            }
            catch (JsonException) when (problems.Exists(problem => !problem.isWarning))
            {
                // A file that can't be read, which was told already.
            }
        if (isRelease)
            problems = [.. problems.Select(problem => problem with { isWarning = false })];
        bool bad = report(problems);
        log.WriteLine($"{count} files, {problems.Count(problem => !problem.isWarning)} mistakes, {problems.Count(problem => problem.isWarning)} warnings");
        return !bad;
    }

    /// <summary>Whether a publication may have this content. What these checks warn of elsewhere is a mistake here.</summary>
    public bool mayPublish(params IReadOnlyList<IContentCheck> checks)
    {
        var problems = new List<Problem>();
        foreach (IContentCheck check in checks)
            check.run(content, problems);
        return !report([.. problems.Select(problem => problem with { isWarning = false })]);
    }

    private List<PackOutput> plan(List<Problem> problems)
    {
        var outputs = new List<PackOutput>();
        var byPath = new Dictionary<string, PackOutput>(StringComparer.OrdinalIgnoreCase);
        foreach (var step in steps)
            foreach (var output in step.plan(content, problems))
                if (byPath.TryAdd(output.path, output))
                    outputs.Add(output);
                else
                    problems.Add(new Problem(output.group, 1, $"two files are called \"{output.path}\" (upper and lower case count as the same)"));
        return outputs;
    }

    private bool report(List<Problem> problems)
    {
        // An editor looks for a file from the project that it builds: only the whole path leads there.
        foreach (var problem in problems)
            log.WriteLine(problem with { file = Path.GetFullPath(problem.file, content.root) });
        return problems.Exists(problem => !problem.isWarning);
    }

    private void write(string path, byte[] bytes)
    {
        string full = Path.Combine(content.staging, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllBytes(full + ".tmp", bytes);
        File.Move(full + ".tmp", full, true);
    }

    /// <summary>Several projects are built at once, and each packs.</summary>
    private FileStream waitForOthers()
    {
        while (true)
            try
            {
                return new FileStream(content.stamps + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
    }
}
