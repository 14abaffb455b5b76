Console.WriteLine("Ostrevan");
