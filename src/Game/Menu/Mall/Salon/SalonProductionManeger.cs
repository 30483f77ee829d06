/*
 * Each screen is built on first use and then kept, so callers going through this one object share
 * the same instance and whatever was set on it before.
 */
namespace Menu;

/// <summary>Hands out the screens of the salon.</summary>
public class SalonProductionManeger : MallScreens, IService
{
    public SalonTopWidget salonTopWidget => field ??= new(this);
    public PopupSalonProductionListWidget popupSalonProductionListWidget => field ??= new(this);
    public PopupSalonProductionAdvanceWidget popupSalonProductionAdvanceWidget => field ??= new(this);
    public PopupSalonProductionResultWidget popupSalonProductionResultWidget => field ??= new(this);
    public DressUpAvatarPopup dressUpAvatarPopup => field ??= new(this);
}
