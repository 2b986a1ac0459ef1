Console.WriteLine("Vorax");
