Console.WriteLine("Duneshift");
