using BenchmarkDotNet.Running;

BenchmarkSwitcher.FromAssembly(typeof(Tarlo.Benchmarks.RulesFrame).Assembly).Run(args);
