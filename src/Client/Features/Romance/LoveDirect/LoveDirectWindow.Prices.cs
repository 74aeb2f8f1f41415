namespace Velmorin.Client.Features;

// What answers and pictures cost, and the gull's biscuit for whoever has run out of energy.
partial class LoveDirectWindow
{
    bool OnPlayerChoiceSelected(LoveDirectStepData step, int choice) =>
        Affords(step) && ui.Player.Execute(new LoveDirectSetChoiceCommand { DirectId = Data.DirectId, StepId = step.StepId, Choice = choice });

    /// <summary>The first tap unlocks the picture, later ones play it. True when it is the player's.</summary>
    bool TryOpenGallery(LoveDirectStepData step)
    {
        if (string.IsNullOrEmpty(Record?.CompletionOf(step.StepId)))
            return Affords(step) && ui.Player.Execute(new LoveDirectUnlockGalleryCommand { DirectId = Data.DirectId, StepId = step.StepId });
        gallery.OpenGallery(step.Content);
        return true;
    }

    /// <summary>Otherwise a window says how to get what is missing.</summary>
    bool Affords(LoveDirectStepData step)
    {
        if (step.Price is not { } price) return true;
        if (price.ResourceType != ResourcesUtils.LoveDirectEnergy) return ui.Affords(price.ResourceType, price.Price);
        var owned = ui.Player.Count(price.ResourceType);
        if (owned < price.Price) OfferEnergy(price.Price - owned);
        return owned >= price.Price;
    }

    void OfferEnergy(ulong missing)
    {
        var amount = ui.Player.Constants.LoveDirectEnergyBuyAmount is > 0 and var fixedAmount ? fixedAmount : missing;
        var price = LoveDirectCommandProcessor.GetEnergyPrice(ui.Player.Profile, amount, ui.Player.Rules);
        ui.Show(new TwoButtonsWindow.ShowData(
            "#lovedirect_buy_energy_title", Localization.GetTranslation("#lovedirect_buy_energy_description", amount.Digits()),
            "#lovedirect_buy_energy_cancel", "#lovedirect_buy_energy_confirm",
            RightConfirmButtonAction: OnTryBuyEnergy, RightButtonResourceId: price.ResourceType, RightButtonResourcePrice: price.Price));

        void OnTryBuyEnergy()
        {
            if (ui.Buy(price.ResourceType, price.Price, new LoveDirectBuyEnergyCommand { Amount = amount })) this.PlaySound("coin");
        }
    }
}
