namespace Quillmarsh.Emberveil.View;

public partial class BaseView
{
    /// <summary>What a view remembers of a prompt that it can answer: who armed it, and what to call with the answer.</summary>
    public readonly struct ActivationHandler<TActivation, TActivationView, T1, T2>
    {
        public readonly TActivation Activation;
        public readonly TActivationView ActivationView;
        public readonly Action<T1>? CompletionHandler1;
        public readonly Action<T1, T2>? CompletionHandler2;

        public ActivationHandler(TActivation activation, TActivationView activationView, Action<T1> completionHandler)
        {
            Activation = activation;
            ActivationView = activationView;
            CompletionHandler1 = completionHandler;
        }

        public ActivationHandler(TActivation activation, TActivationView activationView, Action<T1, T2> completionHandler)
        {
            Activation = activation;
            ActivationView = activationView;
            CompletionHandler2 = completionHandler;
        }
    }
}
