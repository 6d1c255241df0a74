#pragma once

#include "engine/base/Ref.h"

#include <memory>
#include <string>

class Image;
class ProfileIcon;

/// Remembers whose picture an image shows, so that a late download for the one before can't paint over it.
class PictureSlot
{
public:
    /// Lets the image show the picture of a player or clan, and no other from now on; none for an empty id.
    void Show(const std::string& id, const Ref<Image>& image);

    /// Fetches that picture anew.
    void Refresh() const;

private:
    std::shared_ptr<ProfileIcon> m_Icon;
};
