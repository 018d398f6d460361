// Compiled into every project.
global using Quillmarsh.Emberveil.Common;
global using Routine = System.Collections.Generic.IEnumerator<Quillmarsh.Emberveil.Common.Handle?>;
