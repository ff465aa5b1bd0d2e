/*
 * Gathers the pages of this scene under their own names.
 */
import { BidDetailsPage } from './BidDetailsPage';
import { OfferDetailsPage } from './OfferDetailsPage';
import { OffersPage } from './OffersPage';

export const screens = { OffersPage, OfferDetailsPage, BidDetailsPage };
