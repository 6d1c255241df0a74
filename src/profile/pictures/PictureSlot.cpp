/*
 * Moves an image from one shared icon to another.
 */
#include "profile/pictures/PictureSlot.h"

#include "profile/pictures/ProfileIconManager.h"

void PictureSlot::Show(const std::string& id, const Ref<Image>& image)
{
    // Letting go also gives the image the default picture, which stays if the new id is empty.
    if (m_Icon)
        m_Icon->RemoveRawImageRef(image);
    m_Icon = id.empty() ? nullptr : ProfileIconManager::Instance()->GetProfileIcon(id, image);
}

void PictureSlot::Refresh() const
{
    // A download under way is left alone, as Download would refuse a second with an error.
    if (m_Icon && m_Icon->State() != ProfileIconState::DownloadingIcon)
        m_Icon->Download(true);
}
