Console.WriteLine("Emberveil");
