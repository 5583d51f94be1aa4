#pragma once

/// A carousel that comes whole from data/Samples/Carousel; code only turns it. Needs the application.
void StartCarouselScene();
