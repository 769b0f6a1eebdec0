Console.WriteLine("vaultkin");
