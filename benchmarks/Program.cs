using BenchmarkDotNet.Running;
using Tarlo.Benchmarks;

if (args is ["window", .. var folder])
    WindowFrames.run(folder.FirstOrDefault());
else
    BenchmarkSwitcher.FromAssembly(typeof(RulesFrame).Assembly).Run(args);
